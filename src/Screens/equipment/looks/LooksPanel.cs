using ClientLogic.Data;
using ClientNet.Common.Collection;
using Game.App;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>
/// A panel for looks that the player collects, such as wings. The hero tries on the look that is chosen in the list, and a button
/// unlocks it, puts it on or takes it off.
/// </summary>
public abstract partial class LooksPanel : TribeBaseCtrl
{
    private const int GroundEffect = 10009049;

    [View] protected CharUIHeroCtrl mHeroCtrl = null!;
    [View] private ButtonCtrl UnLockBtn = null!;
    [View] private Label UnLockBtnText = null!, NoteText = null!;
    [View] private RedNodeCtrl UnLockBtnRed = null!;
    [View] private SceneObject UnLockCostTran = null!, EffectTran = null!;
    [View] private RewardZhanShiOne UnLockCostItem = null!;

    private readonly EffectLoader groundEffect = new();
    private readonly Welcome welcome = new();
    private CopiedCells<WingItemOne> cells = null!;
    private CopiedCells<RewardZhanShiOne> costs = null!;
    private int chosenID = -1;

    /// <summary>
    /// Called with whether a swipe may turn the home screen's page: false when the panel opens, and true when it closes.
    /// </summary>
    public Action<bool>? OpenInfoCall { get; set; }

    private static string OpeningNote => Text("外观系统解锁提示", GameConfig.GetValue<int>(Tuning.LooksJourney));

    /// <summary>All looks of this kind.</summary>
    protected abstract LocalModel<Garment, int> Rows { get; }

    /// <summary>What the text ids of the names begin with. The id of the look follows.</summary>
    protected abstract string NamePrefix { get; }

    protected abstract CustomArray<HeadInfo> OwnedLooks { get; }

    /// <summary>The look that the player wears; ushort.MaxValue for none.</summary>
    protected abstract ushort WornId { get; }

    /// <summary>The notification that a look was unlocked.</summary>
    protected abstract string UnlockedNotification { get; }

    /// <summary>The notification that a look was put on or taken off.</summary>
    protected abstract string WornNotification { get; }

    protected abstract ScrollRectBase List { get; }

    protected abstract WingItemOne Cell { get; }

    protected abstract Label NameText { get; }

    private Garment? SelectedLook => Rows.GetBeanById(chosenID);

    /// <summary>Lists the looks that the player can get, and chooses the one that he wears, else the first.</summary>
    public void InitUI()
    {
        if (chosenID < 0 && WornId != ushort.MaxValue)
            chosenID = WornId;
        var listed = ListedIds();
        if (chosenID < 0 && listed.Count > 0)
            chosenID = listed[0];
        InitItems(-1);
        InitHeroModel();
        UpdateInfo();
    }

    /// <param name="unlockedId">The look that has just been unlocked, which shines; -1 for none.</param>
    public void InitItems(int unlockedId) => cells.Show(ListedIds(), (cell, id) =>
    {
        FillCell(cell, id, id == unlockedId);
        cell.OnClickCall = Choose;
    });

    public void InitHeroModel()
    {
        if (SelectedLook is not { } look)
            return;
        mHeroCtrl.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        Dress(look);
        mHeroCtrl.Show(true);
    }

    /// <summary>Shows the name and the price of the chosen look, what the button does with it, and which looks the player can get.</summary>
    public void UpdateInfo()
    {
        if (SelectedLook is not { } look)
            return;
        NameText.Text = Text(NamePrefix + chosenID);
        ShowCosts(look);
        foreach (var cell in cells.Shown)
        {
            cell.SetChoose(chosenID);
            cell.SetBadge(CanUnLock(cell.GarmentID));
        }
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        NoteText.Text = Save.Wardrobe.AreLooksOpen ? Text("外观不加属性") : OpeningNote;
        InitItems(-1);
        UpdateInfo();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name is NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Tribe_RedNode_Update_OnCall)
            UpdateInfo();
        if (notification.Name != UnlockedNotification && notification.Name != WornNotification)
            return;
        var newLook = notification.Name == UnlockedNotification && notification.Body is int id and >= 0 ? id : -1;
        InitItems(newLook);
        if (newLook >= 0)
            welcome.Show(EffectTran.Transform, Text("新外观", Text(NamePrefix + newLook)));
        UpdateInfo();
    }

    protected override void OnInit()
    {
        cells = new(Cell, List.Content!.SceneObject);
        costs = new(UnLockCostItem, UnLockCostTran);
        UnLockBtn.onClick = UnlockOrWear;
    }

    protected override void OnOpen()
    {
        OpenInfoCall?.Invoke(false);
        InitUI();
        groundEffect.PlayUIEffect(GroundEffect, EffectTran.Transform);
    }

    protected override void OnClose()
    {
        foreach (var cell in cells.Shown)
            cell.OnClose();
        mHeroCtrl.Show(false);
        groundEffect.StopLoad();
        welcome.End();
        OpenInfoCall?.Invoke(true);
    }

    protected abstract bool CanUnLock(int id);

    protected abstract void UnLock(int id);

    protected abstract void Wear(int id, bool isWorn);

    /// <summary>Lets the hero try a look on.</summary>
    protected abstract void Dress(Garment look);

    protected abstract void FillCell(WingItemOne cell, int id, bool shines);

    private List<int> ListedIds()
    {
        var listed = Rows.GetAllBeans().Where(look => look.ConsumeSet is { Length: > 0 }
            && (look.IsOpen == 1 || Wardrobe.Owns(OwnedLooks, look.ID) || CanUnLock(look.ID)));
        return [.. listed.Select(static look => look.ID)];
    }

    private void Choose(int id)
    {
        if (id == chosenID)
            return;
        chosenID = id;
        InitHeroModel();
        UpdateInfo();
    }

    private void ShowCosts(Garment look)
    {
        var isOwned = Wardrobe.Owns(OwnedLooks, chosenID);
        var prices = isOwned ? [] : look.ConsumeSet.Costs();
        var isCovered = prices.TrueForAll(Save.IsCovered);
        costs.Show(prices, static (cell, price) =>
        {
            cell.InitData(price);
            var text = price.type == (int)PropType.eCurrency ? $"{price.count}" : $"{Save.OwnedCount(price)}/{price.count}";
            cell.SetRewardNumText(Prices.ColorPrice(text, Save.IsCovered(price)));
        });
        var wearText = chosenID == WornId ? "卸下" : "穿戴";
        UnLockBtnText.Text = Text(isOwned ? wearText : "解锁");
        UnLockBtn.SetEnable(isCovered, prices);
        UpdateRedNode(UnLockBtnRed, CanUnLock(chosenID), RedNodeType.eWarning);
    }

    private void UnlockOrWear()
    {
        if (Wardrobe.Owns(OwnedLooks, chosenID))
        {
            var isPutOn = WornId != chosenID;
            SoundManager.Instance?.PlayUI(isPutOn ? Sounds.PutOn : Sounds.TakeOff);
            Wear(chosenID, isPutOn);
        }
        else if (CanUnLock(chosenID))
        {
            SoundManager.Instance?.PlayUI(Sounds.Unlock);
            UnLock(chosenID);
        }
        else if (SelectedLook is not null)
            TipsUIManager.Instance.Show(OpeningNote);
    }
}
