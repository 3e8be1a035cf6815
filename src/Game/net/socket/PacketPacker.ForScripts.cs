/*
 * Creates two byte maps together on first use and keeps them as a pair, so both getters draw on
 * the same creation until a reset replaces it.
 */
using ClientLogic.Common.Base;

namespace ClientNet.Network;

public sealed partial class PacketPacker
{
    /// <summary>The bytes of the form that nobody writes.</summary>
    private (CArray<byte> Comp, CArray<byte> Decomp)? byteMaps;

    public CArray<byte> GetCompressByteMap() => (byteMaps ??= CreateByteMaps()).Comp;

    public CArray<byte> GetDecompresByteMap() => (byteMaps ??= CreateByteMaps()).Decomp;

    /// <summary>Makes both anew.</summary>
    public void ResetCompressByteMap() => byteMaps = CreateByteMaps();

    private static (CArray<byte>, CArray<byte>) CreateByteMaps()
    {
        // 255 + 1 = 256 entries, one for each byte value from 0 to 255.
        var comp = new CArray<byte>(byte.MaxValue + 1, 0);
        var decomp = new CArray<byte>(byte.MaxValue + 1, 0);
        QCompress.Compress_Short_CreateByteMap(comp.GetBuf(), decomp.GetBuf());
        return (comp, decomp);
    }
}
