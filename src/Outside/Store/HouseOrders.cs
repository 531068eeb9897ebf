using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// The store's record of orders. It is not part of the save and is written at once, as a store's server would: the game may crash between a
/// payment and its next save.
/// </summary>
sealed class HouseOrders
{
    internal const string FileName = "house_store.json";

    readonly IStorage _storage = Game.Current.Devices.Storage;
    List<HouseOrder> _orders = [];

    /// <summary>Loads the orders. Throws if the file cannot be read.</summary>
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

    /// <summary>Orders that are not confirmed yet, and those of permanent products.</summary>
    internal IReadOnlyList<HouseOrder> All => _orders;

    /// <summary>Adds, replaces or removes an order. Returns false and changes nothing if the disk refuses.</summary>
    /// <param name="order">Replaces the order with that id; null removes it.</param>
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
