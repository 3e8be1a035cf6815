namespace ClientNet.Common.Collection;

/// <summary>The layout of a list that can be sent.</summary>
public interface IWireList
{
    /// <summary>All elements, also those of free slots.</summary>
    Array AllSlots { get; }

    /// <summary>The width of the count before the elements; 0 when all of them are always sent.</summary>
    int CountBytes { get; }
}
