using Screens.Home;

namespace Screens.Tribe;

/// <summary>The same page for a building that makes two things, and finds equipment besides.</summary>
public sealed class TribeView2Ctrl : TribeViewCtrl
{
    private const int HuntingGround = 5, TakeSound = 1060009;

    private PropCells finds = null!;

    protected override bool MakesSomething => true;

    private static LocalSave Save => LocalSave.Instance;

    public override void RefreshReward()
    {
        base.RefreshReward();
        RefreshItem();
    }

    protected override void OnInit()
    {
        base.OnInit();
        (store.Second, finds) = (mReward2Progress, new(equipContent));
    }

    protected override void OnOpen()
    {
        mReward2Progress.SceneObject.SetActive(true);
        equipContent.SetActive(true);
        AttrItemParent.SceneObject.SetActive(false);
        base.OnOpen();
    }

    protected override void Take()
    {
        Save.ClearFly();
        if (mBuildType == HuntingGround)
            FlyFinds();
        Save.base_lg.Player_BuildListGetReward(mBuildType);
    }

    private void RefreshItem() => finds.Show([.. Save.mEquip.GetProduceEquipList().Select(static item => new LocalSave.RewardData(0, (int)item.ItemID, Count(item.ItemID)))]);

    private static int Count(uint item) => Save.mEquip.BuildProduce_box.GetItemCount(item);

    /// <summary>Experience and scrolls fly at once, gold when the server has confirmed it.</summary>
    private void FlyFinds()
    {
        var (from, store) = (GetReward.Transform.Position, Save.GetBuildData(mBuildType).ValueList);
        CurrencyFlyCtrl.PlayGet(CurrencyType.Exp, store[0], from);
        CurrencyFlyCtrl.PlayGet(CurrencyType.Exp, Harvest.Bonus(store[0]), from);
        Save.AddFlyCurrency(new(Currency.Gold, Harvest.Write(store[1]), from));
        CurrencyFlyCtrl.PlayGet(CurrencyType.Scroll, Save.mEquip.GetProduceEquipList().Sum(static item => Count(item.ItemID)), from);
        SoundManager.Instance?.PlayUI(TakeSound);
    }
}
