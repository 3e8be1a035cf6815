using ClientLogic.Data;
using ClientNet.Common.Collection;
using Game.App;
using Mvc.Interfaces;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>What one kind of looks has of its own.</summary>
/// <param name="Rows">The table of all there are.</param>
/// <param name="Name">The text of a name, without its number.</param>
/// <param name="Mine">What the player has, and what he wears of it.</param>
/// <param name="News">Sent when one is unlocked, and when one is worn or taken off.</param>
public sealed record LookKind(Func<LocalModel<Garment, int>> Rows, string Name, Func<HeadData, (CustomArray<HeadInfo> Owned, ushort Worn)> Mine,
    Predicate<int> CanUnLock, Action<int> UnLock, Action<int, bool> Wear, (string UnLocked, string Worn) News);

/// <summary>
/// Looks to collect: the hero tries on what is chosen in the list, and one button unlocks it, puts it on or takes it off.
/// </summary>
public abstract partial class LooksPanel(LookKind kind) : TribeBaseCtrl
{
    private const int GroundEffect = 10009049;

    [View] protected CharUIHeroCtrl mHeroCtrl = null!;
    [View] private ButtonCtrl UnLockBtn = null!;
    [View] private Label UnLockBtnText = null!;
    [View] private RedNodeCtrl UnLockBtnRed = null!;
    [View] private SceneObject UnLockCostTran = null!, EffectTran = null!;
    [View] private RewardZhanShiOne UnLockCostItem = null!;

    private readonly EffectLoader ground = new();
    private CopiedCells<WingItemOne> cells = null!;
    private CopiedCells<RewardZhanShiOne> costs = null!;
    private int selectID = -1;

    /// <summary>Told false while the panel is open: the home screen keeps its page.</summary>
    public Action<bool>? OpenInfoCall { get; set; }

    protected abstract ScrollRectBase List { get; }

    protected abstract WingItemOne Cell { get; }

    protected abstract Label NameText { get; }

    private Garment? Selected => kind.Rows().GetBeanById(selectID);

    private (CustomArray<HeadInfo> Owned, ushort Worn) Mine => kind.Mine(Save.RunData.Head);

    /// <summary>Lists what there is to have, and chooses what is worn, or else the first.</summary>
    public void InitUI()
    {
        if (selectID < 0 && Mine.Worn != ushort.MaxValue)
            selectID = Mine.Worn;
        var listed = Listed();
        if (selectID < 0 && listed.Count > 0)
            selectID = listed[0];
        InitItems(-1);
        InitHeroModel();
        UpdateInfo();
    }

    /// <param name="unlocked">Shines: it has just been unlocked.</param>
    public void InitItems(int unlocked) => cells.Show(Listed(), (cell, id) =>
    {
        Draw(cell, id, id == unlocked);
        cell.OnClickCall = Choose;
    });

    public void InitHeroModel()
    {
        if (Selected is not { } look)
            return;
        mHeroCtrl.InitWeapon(Save.Wearing().Weapon, Save.Wearing().WeaponKind);
        Dress(look);
        mHeroCtrl.Show(true);
    }

    /// <summary>The name and the price of what is chosen, and what the button does with it.</summary>
    public void UpdateInfo()
    {
        if (Selected is not { } look)
            return;
        NameText.Text = Text(kind.Name + selectID);
        InitCostItem(look);
        foreach (var cell in cells.Shown)
            cell.SetChoose(selectID);
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        InitItems(-1);
        UpdateInfo();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != kind.News.UnLocked && notification.Name != kind.News.Worn)
            return;
        InitItems(notification is { Body: int id and >= 0 } && notification.Name == kind.News.UnLocked ? id : -1);
        UpdateInfo();
    }

    protected override void OnInit()
    {
        cells = new(Cell, List.Content!.SceneObject);
        costs = new(UnLockCostItem, UnLockCostTran);
        UnLockBtn.onClick = OnClickUnLock;
    }

    protected override void OnOpen()
    {
        OpenInfoCall?.Invoke(false);
        InitUI();
        ground.PlayUIEffect(GroundEffect, EffectTran.Transform);
    }

    protected override void OnClose()
    {
        selectID = -1;
        foreach (var cell in cells.Shown)
            cell.OnClose();
        mHeroCtrl.Show(false);
        ground.StopLoad();
        OpenInfoCall?.Invoke(true);
    }

    /// <summary>The hero tries it on.</summary>
    protected abstract void Dress(Garment look);

    protected abstract void Draw(WingItemOne cell, int id, bool shines);

    private List<int> Listed() =>
        [.. kind.Rows().GetAllBeans()
            .Where(look => look.ConsumeSet is { Length: > 0 }
                && (look.IsOpen == 1 || Wardrobe.Owns(Mine.Owned, look.ID) || kind.CanUnLock(look.ID)))
            .Select(static look => look.ID)];

    private void Choose(int id)
    {
        if (id == selectID)
            return;
        selectID = id;
        InitHeroModel();
        UpdateInfo();
    }

    private void InitCostItem(Garment look)
    {
        var isOwned = Wardrobe.Owns(Mine.Owned, selectID);
        var prices = isOwned ? [] : look.ConsumeSet.Costs();
        var isCovered = prices.TrueForAll(Save.IsCovered);
        costs.Show(prices, static (cell, price) =>
        {
            cell.InitData(price);
            var text = price.type == (int)PropType.eCurrency ? $"{price.count}" : $"{Save.Owned(price)}/{price.count}";
            cell.SetRewardNumText(Save.IsCovered(price) ? text : $"<color=#FF0000>{text}</color>");
        });
        UnLockBtnText.Text = Text(!isOwned ? "解锁" : selectID == Mine.Worn ? "卸下" : "穿戴");
        UnLockBtn.SetEnable(isCovered);
        UpdateRedNode(UnLockBtnRed, !isOwned && isCovered, RedNodeType.eWarning);
    }

    private void OnClickUnLock()
    {
        if (Wardrobe.Owns(Mine.Owned, selectID))
            kind.Wear(selectID, Mine.Worn != selectID);
        else if (kind.CanUnLock(selectID))
            kind.UnLock(selectID);
        else if (Selected is not null)
            TipsUIManager.Instance.Show(Text("外观系统解锁提示", GameConfig.GetValue<int>(Tuning.LooksJourney)));
    }
}
