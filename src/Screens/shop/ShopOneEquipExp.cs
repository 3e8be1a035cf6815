using Game.Battle;
using Qel.Util;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>Heaps of material that makes equipment stronger, with a clock. They can only be looked at, not bought yet.</summary>
public sealed partial class ShopOneEquipExp() : ShopGrid<ShopItemEquipExp>("UIPanel/ShopUI/ShopItemEquipExpOne", width: 235)
{
    private const int ShortestSeconds = 500, LongestSeconds = 5000;

    [View] private Label Text_Title = null!, Text_Content = null!;
    [View] private SceneObject goldparent = null!;

    private readonly Game.Ui.Countdown clock = new();

    protected override SceneObject Parent => goldparent;

    protected override IEnumerable<int> OfferRows => Enumerable.Range(0, Shop_ShopModel.GoldPackCount);

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("shopui_equipexp_title");
        clock.Start(GameLogic.Random(ShortestSeconds, LongestSeconds),
            secondsLeft => Text_Content.Text =
                $"{Text("shopui_equipexp_buy_once")}  {AttributeTexts.Labelled(Text("battle_level_nexttime"), Utils.GetSecond3String(secondsLeft))}");
        Cells.ForEach(static cell => cell.OnLanguageChange());
    }

    protected override void OnDeinit() => clock.Stop();

    protected override void Fill(ShopItemEquipExp cell, int offer)
    {
        cell.Init(offer);
        cell.OnClickButton = static (_, _) => TipsUIManager.Instance.ShowByTID("暂未开放");
    }
}

/// <summary>One heap of a material that is chosen at random.</summary>
public sealed partial class ShopItemEquipExp : Component
{
    private const int MinPieces = 5, MaxPieces = 15;

    private static readonly int[] rewardNumbers = [4, 8, 16];

    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Get = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;
    [View] private RewardZhanShiOne mEquipItem = null!;

    private Shop_Shop row = new();
    private bool isFilled;
    private int index;

    public Action<int, ShopItemEquipExp>? OnClickButton { get; set; }

    public void Init(int index)
    {
        this.index = index;
        row = Tables.Shop_Shop.GetGoldPack(index) ?? new(); // these heaps cost as much as those of gold
        if (!isFilled)
        {
            var item = Tables.Equip_equip.RandomEquipExp();
            mEquipItem.InitData(LocalSave.RewardData.OfItem(item, GameLogic.Random(MinPieces, MaxPieces)));
            isFilled = true;
        }

        mGoldCtrl.SetCurrencyType(CurrencyType.Diamond);
        mGoldCtrl.SetValue(row.GetShowPrice());
        OnLanguageChange();
    }

    [ForScripts]
    public int GetGold() => row.ProductNum;

    [ForScripts]
    public int GetDiamond() => (int)row.GetShowPrice();

    public void OnLanguageChange() => Text_Title.Text = Text("shopui_equipexp_reward", rewardNumbers[index]);

    protected override void Awake()
    {
        Button_Get.SetDepondNet(true);
        Button_Get.onClick = () => OnClickButton?.Invoke(index, this);
    }
}
