namespace ClientNet.Common.Collection;

/// <summary>A wire container, for whoever has to know how its bytes lie.</summary>
public interface IWireList
{
    /// <summary>All places, also those that are free.</summary>
    Array Places { get; }

    /// <summary>The bytes of the count before them; 0 when all of them are always there.</summary>
    int CountWidth { get; }
}
