namespace Game.Battle;

public abstract partial class GoodsBase
{
    public bool bAbsorbImme { get; set; }

    public TMXGoodsData GoodData { get; private set; } = new();

    public bool GetAbsorbImme() => bAbsorbImme;
}
