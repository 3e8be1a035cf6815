using ClientLogic.Common.Base;

namespace ClientNet.Network;

public sealed partial class PacketPacker
{
    public CArray<byte> GetCompressByteMap() => (byteMaps ??= CreateByteMaps()).Comp;

    public CArray<byte> GetDecompresByteMap() => (byteMaps ??= CreateByteMaps()).Decomp;

    /// <summary>Makes both anew.</summary>
    public void ResetCompressByteMap() => byteMaps = CreateByteMaps();

    private static (CArray<byte>, CArray<byte>) CreateByteMaps()
    {
        var (comp, decomp) = (new CArray<byte>(byte.MaxValue + 1, 0), new CArray<byte>(byte.MaxValue + 1, 0));
        QCompress.Compress_Short_CreateByteMap(comp.GetBuf(), decomp.GetBuf());
        return (comp, decomp);
    }
}
