using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// The store's own book. It is no part of the player's progress, and is written at once, as a store's server would: the game can
/// die between a payment and its own next save.
/// </summary>
sealed class HouseOrders
{
    internal const string FileName = "house_store.json";

    readonly IStorage _storage = Game.Current.Devices.Storage;
    List<HouseOrder> _orders = [];

    /// <summary>Throws when the system keeps the file from it.</summary>
    internal HouseOrders()
    {
        try
        {
            if (_storage.Read(FileName) is { } text) _orders = RecordJson.Read<Book>(text)?.orders ?? throw new FormatException("No book");
        }
        catch (FormatException e)
        {
            Log.Warning($"{FileName} cannot be read: {e.Message}");
            _storage.SetAside(FileName);
        }
    }

    /// <summary>Those that are not confirmed, and those of what is bought for good.</summary>
    internal IReadOnlyList<HouseOrder> All => _orders;

    /// <summary>False, and nothing has changed, when the disk refuses.</summary>
    /// <param name="order">Takes the place of the one with that id; null strikes it out.</param>
    internal bool TryWrite(string id, HouseOrder? order)
    {
        var orders = _orders.FindAll(other => other.id != id);
        if (order != null) orders.Add(order);
        if (!_storage.TryWriteBook(FileName, new Book { orders = orders })) return false;
        _orders = orders;
        return true;
    }

    sealed class Book
    {
        public List<HouseOrder> orders = [];
    }
}

sealed class HouseOrder
{
    public string id = "", product = "";
    public bool isConfirmed;
}
