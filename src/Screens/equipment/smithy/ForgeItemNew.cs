using System.Numerics;
using ClientLogic.Data;
using Game.Battle;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>A furnace, with buttons that open it, forge with it, and improve it.</summary>
public sealed partial class ForgeItemNew : Component
{
    private const int FirstFurnace = 3;
    private const int UnlockEffect = 10008058;
    private const int TinderPackRow = 4001; // in Config_config
    private const int TinderCurrency = 15; // stands for tinder in texts

    /// <summary>The places for the button that improves a furnace.</summary>
    private static readonly Vector2 rightPosition = new(199, 89.1f), leftPosition = new(-34, 89.1f),
        belowPosition = new(83.6f, -30), abovePosition = new(83.6f, 230);

    [View] private Image BgImage = null!, IconImage = null!, ranliaoIcon = null!;
    [View] private ButtonCtrl ForgeBtn = null!, UnLockbtn = null!, StageUpBtn = null!;
    [View] private SceneObject StateObj1 = null!, StateObj2 = null!, StateObj3 = null!, UnLockObj = null!;
    [View] private Label ranliaoNum = null!, UnLockNeedLevel = null!, UnLockNeedGold = null!, CanUnLockText = null!, StageLevelText = null!;

    private readonly EffectLoader unlockEffect = new();
    private int index;
    private SmithProcessData smithData = new();
    private Color usualCountColor;

    /// <summary>Called to forge; gets the index of the furnace.</summary>
    public Action<int>? OnForgeAction { get; set; }

    /// <summary>The stage of the furnace; 0 while it is locked.</summary>
    private byte Stage => smithData.IsLock;

    /// <summary>Whether the furnace works with a mixture, or holds what it made of it.</summary>
    private bool IsBusy => smithData.UID > 0;

    private List<LocalSave.RewardData> FuelCosts => Save.Furnaces.MaterialsFor(index);

    private List<LocalSave.RewardData> NextStagePrice => Save.Furnaces.PriceOf(index, Stage);

    /// <summary>Whether the guide is teaching the player to forge, which he does at the first furnace.</summary>
    private bool IsLesson => index == FirstFurnace && Stage > 0 && Save.GetForgeGuide() < 1;

    private string Name => Text($"锻造炉名称_{index}");

    public static int GetSmithIDCount() => Tables.Smith_smith.GetAllBeans().Count(static row => row.ID >= 0);

    public void Init(int index, SmithProcessData smithData)
    {
        this.index = index;
        this.smithData = smithData;
        SpriteManager.GetCharUI($"forge_type_{index}", IconImage);
        var isOpen = Stage > 0;
        UnLockObj.SetActive(!isOpen);
        StateObj2.SetActive(!isOpen);
        StateObj1.SetActive(isOpen);
        StateObj3.SetActive(isOpen);
        StageUpBtn.SceneObject.SetActive(isOpen && NextStagePrice.Count > 0 && Save.RunData.GetMaxWeeks(Station.Story) >= Stage);
        StageUpBtn.SetGray(Purchase.CanPay(NextStagePrice)); // who presses it sees what is missing
        SetStageUpBtnPos();
        if (isOpen)
            ShowFuel();
        else
            ShowLock();
        if (IsLesson && Save.Missing(FuelCosts).Count == 0)
            GameLogic.Hold.Guide.mTribe.Point(PopWindowUICtrl.ForgeLesson, ForgeBtn, Forge, WindowID.WindowID_TribeInfo);
        else if (IsLesson) // He could not do what the lesson asks for, and nothing else can be pressed while it points.
            Save.SetForgeGuide(1);
    }

    /// <summary>Puts the button that improves the furnace on the side where there is room.</summary>
    public void SetStageUpBtnPos() => ((RectTransform)StageUpBtn.Transform).AnchoredPosition = index switch
    {
        0 or 3 or 5 => rightPosition,
        1 => belowPosition,
        2 or 4 or 6 or 9 => leftPosition,
        7 => GetSmithIDCount() == ForgeNewUICtrl.SmallSmithyFurnaces ? abovePosition : rightPosition,
        _ => abovePosition,
    };

    /// <summary>Asks the player whether to forge. If he has too little tinder, he is offered some.</summary>
    public void Forge()
    {
        if (Stage < 1 || FuelCosts is not [var tinder, ..])
            return;
        if (IsBusy)
        {
            TipsUIManager.Instance.ShowByTID("锻造炉正忙");
            return;
        }

        var isLesson = IsLesson;
        if (isLesson)
            GameLogic.Hold.Guide.mTribe.CurrentOver(PopWindowUICtrl.ForgeLesson);
        if (Save.Missing(FuelCosts).Count > 0)
            Purchase.RunWhenCovered(FuelCosts, Start,
                static () => Questions.Ask(Text("火种不足，是否前往购买？"), static () => Save.Packs.Open(TinderPackRow)));
        else
            Questions.Ask(Text("是否使用锻造炉？", Text("消耗货币", TinderCurrency, tinder.count), Name), Start, isLesson: isLesson);

        void Start()
        {
            if (Save.Missing(FuelCosts).Count == 0)
                OnForgeAction?.Invoke(index);
        }
    }

    public void PlayUnLockEffect() => unlockEffect.PlayUIEffect(UnlockEffect, BgImage.Transform);

    public void onClose() => unlockEffect.StopLoad();

    protected override void Awake()
    {
        usualCountColor = ranliaoNum.Color;
        ForgeBtn.onClick = Forge;
        UnLockbtn.onClick = AskToUnlock;
        StageUpBtn.onClick = AskToImprove;
    }

    private void ShowFuel()
    {
        StageLevelText.Text = Stage.ToString();
        if (FuelCosts is not [var tinder, ..])
            return;
        ranliaoNum.Text = IsBusy ? Text("繁忙") : $"{tinder.count}";
        ranliaoNum.Color = IsBusy || Save.IsCovered(tinder) ? usualCountColor : new(1, 0, 0);
        new LocalSave.EquipOne { EquipID = tinder.id }.GetIcon(ranliaoIcon);
    }

    private void ShowLock()
    {
        var needed = Tables.Smith_smith.GetBeanById(index)?.LockBuildLv ?? 0;
        var canOpen = Save.GetBuildData(Building.Forge).Level >= needed;
        UnLockNeedLevel.Text = canOpen ? "" : Text("建筑%s1级", needed);
        UnLockNeedGold.Text = canOpen ? Prices.Write(NextStagePrice) : "";
        CanUnLockText.Text = canOpen && Save.Missing(NextStagePrice).Count == 0 ? Text("可解锁") : "";
        UnLockbtn.SetEnable(canOpen);
    }

    private void AskToUnlock()
    {
        if (NextStagePrice is not [var price, ..] || Stage > 0)
            return;
        if (Save.IsCovered(price))
            Questions.Ask(Text("是否解锁锻造炉？", Text("消耗货币", price.id, price.count), Name), Open);
        else if (price.id == Currency.Diamonds)
            ShopWay.AskRecharge();
        else
            Purchase.RunWhenCovered(NextStagePrice, Open);
    }

    private void AskToImprove()
    {
        var price = NextStagePrice;
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(new()
        {
            title = Text("锻造炉升阶"),
            NeedMatList = price,
            DescStr = Text("是否升阶锻造炉", Stage + 1),
            Interactable = Purchase.CanPay(price),
            OnClickCall = () => Purchase.RunWhenCovered(price, Open),
        }));
    }

    private void Open() => Save.base_lg.Item_BuildSmithOpenSlot(index);
}
