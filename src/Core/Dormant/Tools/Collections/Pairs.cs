/*
 * Holds two or three values together in fields that can be reassigned, so whoever shares a holder
 * sees the changes. The two generic Class types own the fields; the other types only pass their
 * constructor arguments down to them.
 */
namespace Spindrift.Dormant;

// Despite their names all of these are classes, and equal only to themselves.

public class GenericPairClass<TLeft, TRight>(TLeft left, TRight right)
{
    public TLeft left = left;
    public TRight right = right;
}

public class GenericPairStruct<TLeft, TRight>(TLeft left, TRight right) : GenericPairClass<TLeft, TRight>(left, right);

public class PairClass(object? left, object? right) : GenericPairClass<object?, object?>(left, right);

/// <summary>
/// Derives from the generic types and not from PairClass, so code that takes a PairClass does not
/// accept it.
/// </summary>
public class PairStruct(object? left, object? right) : GenericPairStruct<object?, object?>(left, right);

public class GenericTripleClass<T1, T2, T3>(T1 item1, T2 item2, T3 item3)
{
    public T1 item1 = item1;
    public T2 item2 = item2;
    public T3 item3 = item3;
}

public class GenericTripleStruct<T1, T2, T3>(T1 item1, T2 item2, T3 item3) : GenericTripleClass<T1, T2, T3>(item1, item2, item3);

public class TripleClass(object? item1, object? item2, object? item3)
    : GenericTripleClass<object?, object?, object?>(item1, item2, item3);

public class TripleStruct(object? item1, object? item2, object? item3)
    : GenericTripleStruct<object?, object?, object?>(item1, item2, item3);
