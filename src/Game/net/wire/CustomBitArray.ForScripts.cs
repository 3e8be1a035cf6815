using System.Buffers.Binary;

namespace ClientNet.Common.Collection;

public sealed partial class CustomBitArray
{
    /// <summary>Clears the whole bytes in which the flags from the first to the second index lie.</summary>
    public void CleanUp(int idx1, int idx2)
    {
        if (idx1 < 0 || idx1 > idx2 || idx1 >> 3 >= data.Length)
            return;
        data.AsSpan((idx1 >> 3)..Math.Min((idx2 >> 3) + 1, data.Length)).Clear();
    }

    public bool Compare(CustomBitArray source) => data.Length > 0 && data.AsSpan().SequenceEqual(source.data);

    public int GetValidNum()
    {
        var set = 0;
        for (var i = 0; i < maxNum; i++)
            set += this[i] ? 1 : 0;
        return set;
    }

    /// <summary>The flags as one number when there are 25 to 32 of them, else 0.</summary>
    public int ToInt() => data.Length == 4 ? BinaryPrimitives.ReadInt32LittleEndian(data) : 0;
}
