namespace ClientNet.Network;

/// <summary>The bytes of the form that nobody writes.</summary>
public sealed partial class PacketPacker
{
    private (CArray<byte> Comp, CArray<byte> Decomp)? byteMaps;
}
