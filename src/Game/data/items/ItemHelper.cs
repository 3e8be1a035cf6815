namespace ClientLogic.Data;

[ForScripts]
public static class ItemHelper
{
    /// <summary>The box in which items of a type (0 to 4) usually lie; 0 for none.</summary>
    public static ReadOnlySpan<byte> ITEM_TYPE_DEFAULT_ITEM_BOX_TYPE => [0, 2, 0, 0, 2];
}
