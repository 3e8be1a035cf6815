using ClientLogic.Data;
using Screens.Shared;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Equipment;

/// <summary>A furnace. It shows what it costs to open it, how long it will still work, or that its product is ready.</summary>
public sealed partial class ForgeItemctrl : Component
{
    private const int FirstFurnaceForSale = 4;
    private const int WorkEffect = 10008044, FireEffect = 10008057, DoneEffect = 10008045, CoalEffect = 10008056, UnLockEffect = 10008058;

    [View]
    private Label NameText = null!, ForgeText = null!, AddForgeText = null!, AddForgeTime = null!,
        GetText = null!, UnclockText = null!, LockTips = null!, UnlockGoldNum = null!, TinderNum = null!;
    [View] private Image IconImage = null!;
    [View] private SceneObject hammer = null!, LockObj = null!;
    [View] private ProgressCtrl progress = null!;
    [View] private ButtonCtrl ForgeBtn = null!, AddForgeBtn = null!, GetBtn = null!, UnclockBtn = null!;
    [View] private RedNodeCtrl mRedNode = null!;
    [View] private Transform EffectParent = null!;

    private readonly Countdown clock = new();
    private readonly EffectLoader workEffect = new(), fireEffect = new(), flashEffect = new();
    private SmithProcessData smithData = new();

    /// <summary>The price of a furnace that is for sale, in diamonds; 0 when it is free, -1 when it is not for sale.</summary>
    private int diamondPrice;

    /// <summary>The price that opens any other furnace.</summary>
    private List<LocalSave.RewardData> price = [];

    /// <summary>Runs when the player presses an idle furnace; gets its index.</summary>
    public Action<int>? clickaction { get; set; }

    /// <summary>Runs when the player wants a furnace to be faster; gets its index and the seconds that are left.</summary>
    public Action<int, int>? addaction { get; set; }

    /// <summary>Runs when the player takes out what is done; gets the index of the furnace.</summary>
    public Action<int>? onGetaction { get; set; }

    public int mIndex { get; private set; }

    /// <summary>
    /// The slot in which the server stores that the player has opened this furnace himself; -1 for furnaces that he need not open.
    /// </summary>
    private int OpenedSlot => mIndex switch { 2 => PlayerSlot.ThirdFurnace, 3 => PlayerSlot.FourthFurnace, _ => -1 };

    private int SecondsLeft => (int)Math.Max(0, smithData.CreateTime + (long)smithData.Duration - (long)TimeAPI.GetTime());

    private bool IsDone => smithData is { IsLock: > 0, UID: > 0 } && !IsNeedClickOpen() && SecondsLeft == 0;

    private bool IsWorking => smithData is { UID: > 0, CreateTime: > 0 } && SecondsLeft > 0;

    public void Init(int index, SmithProcessData smithData)
    {
        mIndex = index;
        this.smithData = smithData;
        NameText.Text = $"{index + 1}{Text("号锻造炉")}";
        SpriteManager.GetCharUI($"forge_type_{index}", IconImage);
        ForgeText.Text = Text("开始锻造");
        AddForgeText.Text = Text("加速锻造");
        GetText.Text = Text("收获");
        UnclockText.Text = Text("解锁");
        RefrshState();
    }

    public void RefrshState()
    {
        RemoveTime();
        // IsLock is the stage of the furnace: a furnace that was never opened is at 0.
        var isLocked = smithData.IsLock == 0 || IsNeedClickOpen();
        var isIdle = !isLocked && smithData.UID < 1;
        LockObj.SetActive(isLocked);
        hammer.SetActive(isLocked || isIdle);
        ForgeBtn.SceneObject.SetActive(isIdle);
        TinderNum.SceneObject.SetActive(isIdle);
        GetBtn.SceneObject.SetActive(IsDone);
        AddForgeBtn.SceneObject.SetActive(!isLocked && IsWorking);
        progress.SceneObject.SetActive(!isLocked && IsWorking);
        RefreshRed();
        UpdatePrice();
        if (isLocked)
            return;
        if (IsWorking)
            ShowWork();
        else if (IsDone)
            workEffect.PlayUIEffect(DoneEffect, EffectParent);
    }

    /// <summary>Shows whether the player can open the furnace now, or light it.</summary>
    public void UpdatePrice()
    {
        if (LockObj.ActiveSelf)
            ShowLock();
        else if (ForgeBtn.SceneObject.ActiveSelf)
            ShowMixturePrice();
    }

    /// <summary>Uses charcoal, which ends the work at once.</summary>
    public void ClickAddForge()
    {
        if (!IsWorking)
            return;
        if (Save.GetPropByID(Fuel.Charcoal) is not { Count: > 0 })
        {
            TipsUIManager.Instance.ShowByTID("燃料不足");
            return;
        }

        flashEffect.PlayUIEffect(CoalEffect, EffectParent);
        Save.base_lg.Item_BuildSmithSpeedFinal(mIndex);
    }

    public bool IsNeedClickOpen() => OpenedSlot >= 0 && Save.CustomData[OpenedSlot] == 0;

    public void RemoveTime()
    {
        clock.Stop();
        workEffect.StopLoad();
        fireEffect.StopLoad();
    }

    public void RefreshRed()
    {
        mRedNode.SetType(RedNodeType.eWarning);
        mRedNode.Value = IsDone ? 1 : 0;
    }

    public void PlayUnLockEffect() => flashEffect.PlayUIEffect(UnLockEffect, EffectParent);

    protected override void Awake()
    {
        ForgeBtn.onClick = () => clickaction?.Invoke(mIndex);
        AddForgeBtn.onClick = () => addaction?.Invoke(mIndex, SecondsLeft);
        GetBtn.onClick = () => onGetaction?.Invoke(mIndex);
        UnclockBtn.onClick = Open;
    }

    private void ShowWork()
    {
        workEffect.PlayUIEffect(WorkEffect, EffectParent);
        fireEffect.PlayUIEffect(FireEffect, EffectParent);
        clock.Start(SecondsLeft, secondsLeft =>
        {
            AddForgeTime.Text = Amounts.TimeLeft(secondsLeft);
            progress.Value = 1 - secondsLeft / (float)smithData.Duration;
        }, () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.TimeUp);
            RefrshState();
        });
    }

    private void ShowMixturePrice()
    {
        var costs = Furnaces.LeastMixture;
        TinderNum.Text = Prices.WriteNeeds(costs.Take(1));
        ForgeBtn.SetGray(Save.Missing(costs).Count == 0); // who presses it sees what is missing
    }

    private void ShowLock()
    {
        diamondPrice = -1;
        LockTips.Text = "";
        price = [];
        if (smithData.IsLock == 0)
            ReadPrice(Save.GetBuildData(Building.Forge).Level);
        var isOpenable = LockTips.Text.Length == 0;
        UnlockGoldNum.Text = PriceText(isOpenable);
        UnclockBtn.SceneObject.SetActive(isOpenable);
        UnclockBtn.SetGray(diamondPrice <= Save.CurrencyData[Diamonds] && Purchase.CanPay(price));
    }

    /// <summary>Finds the price of a locked furnace, or the level of the forge that it waits for.</summary>
    private void ReadPrice(int level)
    {
        if (Tables.BuildList.GetSoltOpenLevel().TryGetValue(mIndex, out var opening))
        {
            if (level >= opening)
                price = Save.Furnaces.PriceOf(mIndex, level: 0);
            else
                LockTips.Text = AttributeTexts.Join(Text("建筑"), Text("%s1级解锁", opening));
        }
        else if (level < SaleLevel())
            LockTips.Text = AttributeTexts.Join(Text("建筑"), $"{SaleLevel()}{Text("级可购买")}");
        else
            diamondPrice = Save.Village.RowOf(Building.Forge, level).ForgeSoltBuy.ElementAtOrDefault(mIndex - FirstFurnaceForSale);
    }

    private string PriceText(bool isOpenable)
    {
        if (diamondPrice > 0)
            return $"{diamondPrice}";
        return isOpenable && price.Count == 0 ? Text("免费") : Prices.Write(price);
    }

    /// <summary>The first level of the forge at which furnaces are for sale.</summary>
    private static int SaleLevel()
    {
        var selling = Tables.BuildList.GetBuildDictByType(Building.Forge).Values.Where(static row => row.ForgeSoltBuy.Count > 0);
        return selling.Select(static row => row.BuildLevel).DefaultIfEmpty().Min();
    }

    private void Open()
    {
        if (price.Count > 0)
            Purchase.RunWhenCovered(price, OpenBought);
        else if (diamondPrice > Save.CurrencyData[Diamonds])
            TipsUIManager.Instance.ShowByTID("货币不足");
        else if (diamondPrice > 0)
            OpenBought();
        else if (OpenedSlot >= 0)
            OpenFree();
    }

    private void OpenBought()
    {
        Save.base_lg.Item_BuildSmithOpenSlot(mIndex);
        PlayUnLockEffect();
    }

    private void OpenFree()
    {
        Save.SetCustomData(OpenedSlot, 1);
        PlayUnLockEffect();
    }
}
