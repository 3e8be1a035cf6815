namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class MysticShopData
    {
        public void Reset(int stage, int rate)
        {
            this.stage = stage;
            this.rate = rate;
            Refresh();
        }

        public void ResetRate(int rate) => Reset(stage, rate);

        public void AddRate(int rate) => Reset(stage, this.rate + rate);
    }
}
