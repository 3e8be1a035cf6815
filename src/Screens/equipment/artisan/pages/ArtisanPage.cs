using ClientLogic.Data;
using Mvc.Interfaces;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>
/// A page of the workshop that works on items of the player. They lie in a list; what he chooses of them goes on the workbench
/// above it, and one button does the work.
/// </summary>
public abstract partial class ArtisanPage : TribeBaseCtrl
{
    protected const int Worn = 0, Bag = 1; // tabs

    private const int HintEffect = 10009019, ChosenEffect = 10009018;
    private const float CellScale = 0.81f;

    [View] protected RectTransform ReadyEffectTran = null!;
    [View] private RecastEquipOneInfinity mInfinity = null!;
    [View] private Label EmptyText = null!, WorkBtnText = null!;
    [View] private ButtonCtrl WorkBtn = null!;
    [View] private SceneObject Cover = null!;
    [View(Optional = true)] private List<Toggle> Tabs = [];
    [View(Optional = true)] private List<Label> TabTexts = [];
    [View(Optional = true)] private SceneObject? Costs;
    [View(Optional = true)] private StarUpCostOne? CostCopyItem;

    private readonly EffectLoader air = new(), hint = new(), chosen = new(), ready = new(), done = new();
    private readonly AnchorEffects wanted = new(ChosenEffect);
    private CopiedCells<StarUpCostOne>? costs;
    private List<DItem?> items = [];

    /// <summary>Which of the tabs over the list is on; a page without tabs shows the bag.</summary>
    protected int Tab { get; private set; } = Bag;

    /// <summary>What lights up once the player has chosen what the work is about.</summary>
    protected virtual IEnumerable<Transform> CostPlaces => costs?.Shown.Select(static cost => cost.Transform) ?? [];

    protected abstract WorkKind Kind { get; }

    /// <summary>What the list shows; null for a place where nothing is worn.</summary>
    protected abstract IEnumerable<DItem?> Listed { get; }

    /// <summary>Stands in place of an empty list.</summary>
    protected virtual string Nothing => Text(Kind.Nothing);

    protected abstract bool CanWork { get; }

    /// <summary>Where the next piece goes; null when nothing is missing.</summary>
    protected abstract Transform? NextPlace { get; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        WorkBtnText.Text = Text(Kind.Button);
        foreach (var (label, name) in TabTexts.Zip(Kind.Tabs))
            label.Text = Text(name);
        Draw();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name is NotifyConst.On_EquipLock_Update_OnCall or NotifyConst.Remove_Gem_OnCall)
            Draw();
    }

    protected override void OnInit()
    {
        WorkBtn.onClick = () =>
        {
            if (CanWork)
                Work();
        };
        if (CostCopyItem is not null)
            costs = new(CostCopyItem, Costs);
        foreach (var (index, tab) in Tabs.Index())
            tab.ValueChanged = on =>
            {
                if (!on || Tab == index)
                    return;
                SoundManager.Instance?.PlayUI(Sounds.Page);
                Tab = index;
                Draw();
            };
        UIResourceCreator.Instance.GetRecastEquipOne(Transform, cell =>
        {
            if (cell is null)
                return;
            cell.Transform.LocalScale = new(CellScale);
            mInfinity.copyItem = cell.SceneObject;
            mInfinity.updatecallback = Fill;
            mInfinity.Init(items.Count);
        });
    }

    protected override void OnOpen()
    {
        Cover.SetActive(false);
        Turn(Worn);
        Clear();
        if (Kind.Air > 0)
            air.PlayUIEffect(Kind.Air, ReadyEffectTran);
    }

    protected override void OnClose() => Clear();

    /// <summary>Turns to a tab without its sound.</summary>
    protected void Turn(int tab)
    {
        if (tab >= Tabs.Count)
            return;
        Tab = tab;
        foreach (var (index, toggle) in Tabs.Index())
            toggle.SetQuietly(index == tab);
    }

    protected void Draw()
    {
        DrawBench();
        items = [.. Listed];
        mInfinity.SetItemCount(items.Count);
        mInfinity.Refresh();
        EmptyText.Text = items.Count == 0 ? Nothing : "";
        WorkBtn.SetEnable(CanWork);
        ready.Show(CanWork, Kind.Ready, ReadyEffectTran, playSound: false);
        if (NextPlace is { } parent)
            hint.PlayUIEffect(HintEffect, parent, playSound: false);
        else
            hint.StopLoad();
        chosen.StopLoad();
        done.StopLoad();
        wanted.Hide();
    }

    /// <summary>Draws the page with something new on the workbench.</summary>
    protected void DrawWith(Transform parent, bool isMain)
    {
        Draw();
        SoundManager.Instance?.PlayUI(isMain ? Sounds.PutMain : Sounds.PutPart);
        chosen.PlayUIEffect(ChosenEffect, parent);
        if (isMain)
            wanted.Show(CostPlaces);
    }

    /// <summary>Writes on a plate, which is there only with words.</summary>
    protected static void Write(Label plate, string text)
    {
        plate.Text = text;
        plate.Transform.Parent!.SceneObject.SetActive(text.Length > 0);
    }

    protected void ShowCosts(IReadOnlyList<LocalSave.RewardData> price) => costs?.Show(price, static (cell, cost) => cell.InitData(cost));

    /// <summary>The light of something that has come off.</summary>
    protected void Shine([IdOf("Fx_fx")] int effect, Transform parent) => done.PlayUIEffect(effect, parent);

    /// <summary>The work is done. Until the steps lead to <see cref="Reveal"/>, nothing on the page can be touched.</summary>
    protected Sequence Finish()
    {
        Cover.SetActive(true);
        return mSequencePool.Get();
    }

    /// <summary>Shows what came of the work, and clears the workbench for the next.</summary>
    /// <param name="result">Null for nothing.</param>
    protected void Reveal(EquipInfoModuleProxy.Transfer? result)
    {
        Cover.SetActive(false);
        Clear();
        Draw();
        if (result is not null)
            WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(result));
    }

    protected static EquipInfoModuleProxy.Transfer About(DItem item) => new()
    {
        one = new() { EquipID = (int)item.ItemID },
        ditem = item,
        type = EquipInfoModuleProxy.InfoType.eClickInfo,
        IsShowRandomAttr = true,
    };

    /// <summary>Opens the window that tells more about an item.</summary>
    /// <param name="putIn">Puts it on the workbench; null for a look only.</param>
    public static void ShowPiece(DItem item, Action? putIn)
    {
        var about = About(item);
        about.ElderEquipCallBack = putIn;
        about.IsHideAllBtn = putIn is null;
        WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(about));
    }

    /// <summary>Takes everything off the workbench.</summary>
    protected abstract void Clear();

    protected abstract void DrawBench();

    protected abstract void Fill(DItem item, RecastEquipOne cell);

    protected abstract void Work();

    private void Fill(int index, RecastEquipOne cell)
    {
        cell.SceneObject.Name = $"Item{index}";
        if (items.ElementAtOrDefault(index) is { } item)
            Fill(item, cell);
        else
            cell.InitEquipBg(index);
    }
}

/// <summary>What a page of the workshop says and shows.</summary>
/// <param name="Button">The words on its button.</param>
/// <param name="Nothing">Stands in place of an empty list.</param>
/// <param name="Ready">The light of a workbench that has all it needs; 0 for none.</param>
public sealed record WorkKind([TextId] string Button, [TextId] string Nothing, [IdOf("Fx_fx")] int Ready)
{
    /// <summary>What always plays about the workbench; 0 for nothing.</summary>
    [IdOf("Fx_fx")] public int Air { get; init; }

    /// <summary>The tabs over its list.</summary>
    public string[] Tabs { get; init; } = [];
}
