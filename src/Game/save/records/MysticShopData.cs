namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>How likely the mysterious trader is to come.</summary>
    public sealed partial class MysticShopData : LocalSaveBase
    {
        public int stage = 1;
        public int rate;
    }
}
