using Screens.Home;

namespace Screens.Tribe;

/// <summary>The page of a building that has two products, and also finds equipment.</summary>
public sealed class TribeView2Ctrl : TribeViewCtrl
{
    private PropCells finds = null!;
    private Sequence? hunt;

    protected override bool HasProducts => true;

    private bool IsHuntingGround => mBuildType == Building.HuntingGround;

    public override void RefreshReward()
    {
        base.RefreshReward();
        RefreshItem();
    }

    protected override void OnInit()
    {
        base.OnInit();
        store.SecondProgress = mReward2Progress;
        finds = new(equipContent);
    }

    protected override void OnOpen()
    {
        mReward2Progress.SceneObject.SetActive(true);
        base.OnOpen();
        if (!IsHuntingGround)
            return;
        mRewardName.Text = $"{NameOf(Currency.Experience)}, {NameOf(Currency.Gold)}";
        SpriteManager.GetUICommonCurrency(CurrencyType.Gold, KeyIcon);
        hunt = Tweens.New().InRealTime().Wait(1).Call(ShowHunt).Loop();
    }

    protected override void OnClose()
    {
        base.OnClose();
        hunt?.Kill();
    }

    protected override void ShowStore()
    {
        if (IsHuntingGround)
            ShowHunt();
        else
            base.ShowStore();
    }

    protected override void TakeProducts()
    {
        Save.Purse.ForgetAwaited();
        if (IsHuntingGround)
            FlyFinds();
        Save.base_lg.Player_BuildListGetReward(mBuildType);
    }

    /// <summary>Shows what the hunters have brought so far, and when they bring more.</summary>
    private void ShowHunt()
    {
        var record = Save.GetBuildData(mBuildType);
        var seconds = Save.Hunters.SecondsOut();
        var longestHunt = Save.Hunters.MaxHuntSeconds();
        var currentFinds = Save.Hunters.LootAfter(seconds);
        var fullFinds = Save.Hunters.LootAfter(longestHunt);
        var cycle = Math.Max(1, Save.Village.RowOf(mBuildType, record.Level).RewardCycleTime);
        mRewardProgress.max = fullFinds.Experience;
        mRewardProgress.current = currentFinds.Experience;
        mReward2Progress.max = fullFinds.Gold;
        mReward2Progress.current = currentFinds.Gold;
        GetReward.SetEnable(record.LevelUpTime < 1 && Save.Hunters.ShouldCollect(forWindow: false));
        if (record.LevelUpTime >= 1)
            RewardCountDown.Text = Text("正在建造中");
        else if (seconds >= longestHunt)
            RewardCountDown.Text = Text("产出达到最大上限值");
        else
            RewardCountDown.Text = BuildingTime.Write("产出倒计时：", cycle - seconds % cycle);
    }

    /// <summary>Lists the finds. While there are none, the page shows what the building gives at its level.</summary>
    private void RefreshItem()
    {
        var foundItems = Save.mEquip.GetProduceEquipList()
            .Select(static item => LocalSave.RewardData.OfItem((int)item.ItemID, CountOf(item.ItemID)))
            .ToList();
        finds.Show(foundItems);
        equipContent.SetActive(foundItems.Count > 0);
        AttrItemParent.SceneObject.SetActive(foundItems.Count == 0);
    }

    private static int CountOf(uint item) => Save.mEquip.BuildProduce_box.GetItemCount(item);

    private static string NameOf(int currency) => new LocalSave.RewardData((int)PropType.eCurrency, currency).NameOf();

    /// <summary>Lets the finds fly to the purse: experience and scrolls at once, gold when the server has confirmed it.</summary>
    private void FlyFinds()
    {
        var from = GetReward.Transform.Position;
        var (experience, gold) = Save.Hunters.LootAfter(Save.Hunters.SecondsOut());
        CurrencyFlyCtrl.PlayGet(CurrencyType.Exp, experience, from);
        CurrencyFlyCtrl.PlayGet(CurrencyType.Exp, (int)((Save.Village.PassFactor() - 1) * experience), from);
        Harvest.AwaitGain(Currency.Gold, gold, GetReward);
        CurrencyFlyCtrl.PlayGet(CurrencyType.Scroll, Save.mEquip.GetProduceEquipList().Sum(static item => CountOf(item.ItemID)), from);
        SoundManager.Instance?.PlayOnce(Sounds.Fly);
    }
}
