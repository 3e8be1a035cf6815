using ClientLogic.Data;
using Screens.Shared;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Equipment;

/// <summary>A furnace that takes its time: what opens it, how long it still works, and that it is done.</summary>
public sealed partial class ForgeItemctrl : Component
{
    private const int FirstForSale = 4;
    private const int WorkEffect = 10008044, FireEffect = 10008057, DoneEffect = 10008045, CoalEffect = 10008056, UnLockEffect = 10008058;

    [View] private Label NameText = null!, ForgeText = null!, AddForgeText = null!, AddForgeTime = null!,
        GetText = null!, UnclockText = null!, LockTips = null!, UnlockGoldNum = null!;
    [View] private SceneObject hammer = null!, LockObj = null!;
    [View] private ProgressCtrl progress = null!;
    [View] private ButtonCtrl ForgeBtn = null!, AddForgeBtn = null!, GetBtn = null!, UnclockBtn = null!;
    [View] private RedNodeCtrl mRedNode = null!;
    [View] private Transform EffectParent = null!;

    private readonly Countdown clock = new();
    private readonly EffectLoader work = new(), fire = new(), flash = new();
    private SmithProcessData smithData = new();
    private int unlockGoldNum;
    private List<LocalSave.RewardData> price = [];

    /// <summary>Told of a press on an idle furnace, on one that works, and on one that is done.</summary>
    public Action<int>? clickaction { get; set; }

    public Action<int, int>? addaction { get; set; }

    public Action<int>? onGetaction { get; set; }

    public int mIndex { get; private set; }

    /// <summary>Two are opened by the player's own hand: the number that the server keeps of it, -1 for the others.</summary>
    private int Handle => mIndex switch { 2 => PlayerSlot.ThirdFurnace, 3 => PlayerSlot.FourthFurnace, _ => -1 };

    private int Left => (int)Math.Max(0, smithData.CreateTime + (long)smithData.Duration - (long)TimeAPI.GetTime());

    private bool IsDone => smithData is { IsLock: > 0, UID: > 0 } && !IsNeedClickOpen() && Left == 0;

    private bool IsWorking => smithData is { UID: > 0, CreateTime: > 0 } && Left > 0;

    public void Init(int index, SmithProcessData smithData)
    {
        mIndex = index;
        this.smithData = smithData;
        NameText.Text = $"{index + 1}{Text("号锻造炉")}";
        ForgeText.Text = Text("开始锻造");
        AddForgeText.Text = Text("加速锻造");
        GetText.Text = Text("收获");
        UnclockText.Text = Text("解锁");
        RefrshState();
    }

    public void RefrshState()
    {
        RemoveTime();
        var isLocked = smithData.IsLock == 0 || IsNeedClickOpen();
        var isIdle = !isLocked && smithData.UID < 1;
        LockObj.SetActive(isLocked);
        hammer.SetActive(isLocked || isIdle);
        ForgeBtn.SceneObject.SetActive(isIdle);
        GetBtn.SceneObject.SetActive(IsDone);
        AddForgeBtn.SceneObject.SetActive(!isLocked && IsWorking);
        progress.SceneObject.SetActive(!isLocked && IsWorking);
        RefreshRed();
        if (isLocked)
            ShowLock();
        else if (IsWorking)
            Work();
        else if (IsDone)
            work.PlayUIEffect(DoneEffect, EffectParent);
    }

    /// <summary>Charcoal ends the work.</summary>
    public void ClickAddForge()
    {
        if (!IsWorking)
            return;
        if (Save.GetPropByID(Fuel.Charcoal) is not { Count: > 0 })
        {
            TipsUIManager.Instance.ShowByTID("燃料不足");
            return;
        }

        flash.PlayUIEffect(CoalEffect, EffectParent);
        Save.base_lg.Item_BuildSmithSpeedFinal(mIndex);
    }

    public bool IsNeedClickOpen() => Handle >= 0 && Save.CustomData[Handle] == 0;

    public void RemoveTime()
    {
        clock.Stop();
        work.StopLoad();
        fire.StopLoad();
    }

    public void RefreshRed()
    {
        mRedNode.SetType(RedNodeType.eWarning);
        mRedNode.Value = IsDone ? 1 : 0;
    }

    public void PlayUnLockEffect() => flash.PlayUIEffect(UnLockEffect, EffectParent);

    protected override void Awake()
    {
        ForgeBtn.onClick = () => clickaction?.Invoke(mIndex);
        AddForgeBtn.onClick = () => addaction?.Invoke(mIndex, Left);
        GetBtn.onClick = () => onGetaction?.Invoke(mIndex);
        UnclockBtn.onClick = Open;
    }

    private void Work()
    {
        work.PlayUIEffect(WorkEffect, EffectParent);
        fire.PlayUIEffect(FireEffect, EffectParent);
        clock.Start(Left, left =>
        {
            AddForgeTime.Text = Amounts.TimeLeft(left, false);
            progress.Value = 1 - left / (float)smithData.Duration;
        }, () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.TimeUp);
            RefrshState();
        });
    }

    private void ShowLock()
    {
        var buildings = Tables.BuildList;
        var level = Save.GetBuildData(Building.Forge).Level;
        var saleLevel = buildings.GetBuildDictByType(Building.Forge).Values.Where(static row => row.ForgeSoltBuy.Count > 0)
            .Select(static row => row.BuildLevel).DefaultIfEmpty().Min();
        unlockGoldNum = -1;
        LockTips.Text = "";
        price = [];
        if (smithData.IsLock == 0 && buildings.GetSoltOpenLevel().TryGetValue(mIndex, out var opening))
        {
            if (level >= opening)
                price = Save.Furnaces.PriceOf(mIndex, 0);
            else
                LockTips.Text = AttributeTexts.Join(Text("建筑"), Text("%s1级解锁", opening));
        }
        else if (smithData.IsLock == 0 && level < saleLevel)
            LockTips.Text = AttributeTexts.Join(Text("建筑"), $"{saleLevel}{Text("级可购买")}");
        else if (smithData.IsLock == 0)
            unlockGoldNum = Save.Village.RowOf(Building.Forge, level).ForgeSoltBuy.ElementAtOrDefault(mIndex - FirstForSale);
        var isOpenable = LockTips.Text.Length == 0;
        UnlockGoldNum.Text = unlockGoldNum > 0 ? $"{unlockGoldNum}" : isOpenable && price.Count == 0 ? Text("免费") : Prices.Write(price);
        UnclockBtn.SceneObject.SetActive(isOpenable);
    }

    private void Open()
    {
        if (price.Count > 0)
        {
            // Paid for, it needs no other hand.
            Purchase.Then(price, () =>
            {
                Save.base_lg.Item_BuildSmithOpenSlot(mIndex);
                if (Handle >= 0)
                    Save.base_lg.UpdateCustomData(Handle, 1, false);
                PlayUnLockEffect();
            });
            return;
        }

        if (unlockGoldNum > Save.CurrencyData[Diamonds])
        {
            TipsUIManager.Instance.ShowByTID("货币不足");
            return;
        }

        if (unlockGoldNum > 0)
            Save.base_lg.Item_BuildSmithOpenSlot(mIndex);
        else if (Handle >= 0)
            Save.base_lg.UpdateCustomData(Handle, 1, false);
        else
            return;
        PlayUnLockEffect();
    }
}
