namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>How likely the mysterious trader comes.</summary>
    public sealed class MysticShopData : LocalSaveBase
    {
        public int stage = 1;
        public int rate;

        public void Reset(int stage, int rate)
        {
            (this.stage, this.rate) = (stage, rate);
            Refresh();
        }

        public void ResetRate(int rate) => Reset(stage, rate);

        public void AddRate(int rate) => Reset(stage, this.rate + rate);
    }
}
