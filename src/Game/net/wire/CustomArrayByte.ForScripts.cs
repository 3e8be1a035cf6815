/*
 * Copies and compares the whole fixed field, including any zeros after a text.
 */
namespace ClientNet.Common.Collection;

public sealed partial class CustomArrayByte
{
    public int GetMaxNum() => list.Length;

    public void CopyTo(CustomArrayByte Dest) => Dest.CopyFrom(this);

    public bool Compare(CustomArrayByte Dest) => list.AsSpan().SequenceEqual(Dest.list);
}
