using System.Numerics;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>
/// One of the eight places around the hero. It shows the worn piece and the place's level, and marks what the player can improve.
/// </summary>
public sealed partial class EquipBGCtrl : Component
{
    private const int HighlightEffect = 9000204;

    /// <summary>The pictures that show in an empty place what belongs there, by the index of the place.</summary>
    private static readonly string[] emptyPictures =
    [
        "1100105", "1100103", "1100102", "1100104", "1100108", "1100107", "1100101", "1100106",
    ];

    private readonly EffectLoader effect = new();
    private SceneObject? equipNode, addNode, raiseNode;
    private ButtonCtrl? button;
    private Label? addLabel, levelLabel;
    private RedNodeCtrl? redNode;
    private Image? shape;
    private (Color Dark, Color Light)? emptyTint;
    private int page;
    private Action<int>? onClick;
    private bool isOtherPlayer;
    private int levelOfOther;

    public int index { get; private set; }

    public LocalSave.EquipOne? equipdata { get; private set; }

    /// <summary>The cell of what is worn; null while it is loading.</summary>
    public EquipOneCtrl? ctrl { get; private set; }

    public bool GetIsWear() => equipdata is not null;

    public void Init(LocalSave.EquipOne? equip)
    {
        equipdata = equip;
        ctrl?.SceneObject.SetActive(equip is not null);
        if (equip is not null && ctrl is { } cell)
        {
            cell.Init(equip);
            // Makes the cell as large as its place.
            cell.Transform.LocalScale = new(((RectTransform)Transform).Size.X / ((RectTransform)cell.Transform).Size.X);
            cell.Transform.LocalPosition = Vector3.Zero;
        }

        AllowPress();
        ShowLevel();
        PaintShape();
        if (isOtherPlayer)
            UpdateBGShow(-1);
        else
            UpdateRedNode();
    }

    /// <summary>Makes this a place of another player's hero.</summary>
    public void InitOtherPlayerInfo(int levelOfPlayer, int starNum)
    {
        isOtherPlayer = true;
        levelOfOther = levelOfPlayer;
    }

    /// <summary>Shows the parts of the place that the open page needs.</summary>
    /// <param name="page">0 for the page with the worn pieces, above 0 for pages about the places, -1 for another player.</param>
    public void UpdateBGShow(int page)
    {
        this.page = page;
        AllowPress();
        if (page == 0)
            ctrl?.SceneObject.SetActive(equipdata is not null);
        equipNode?.SetActive(page <= 0);
        PaintShape();
        redNode?.SetValue(page == 0 && (CanWearGem() || Save.Upgrades.CanRaiseStar(equipdata)));
    }

    public void UpdateRedNode()
    {
        if (equipdata is null || ctrl is not { } cell)
            return;
        cell.UpdateRedShow();
        cell.UpdateUpShow(0);
    }

    public void SetUpShow(bool isShown)
    {
        raiseNode?.SetActive(isShown);
        if (isShown && raiseNode is { Transform.ChildCount: 0 })
            UIResourceCreator.Instance.GetEquipOne_UP(raiseNode.Transform);
    }

    public void SetLevelShow(bool isShown) => levelLabel?.Transform.Parent!.SceneObject.SetActive(isShown);

    public void SetButtonEnable(bool isEnabled) => button?.Interactable = isEnabled;

    public void UpdateEffectShow(bool isShown) => effect.Show(isShown, HighlightEffect, Transform);

    /// <summary>Asks the player to put something here.</summary>
    public void ShowAdd(bool isShown)
    {
        addNode?.SetActive(isShown);
        if (isShown)
            addLabel?.Text = Text(GetIsWear() ? "EquipUI_ClickChange" : "EquipUI_ClickWear");
    }

    public void MissAdd() => ShowAdd(false);

    public void SetClick(Action<int> click) => onClick = click;

    public bool CanWearGem() => equipdata?.DItemData is { } item && Save.Upgrades.CanInsertGem(item);

    /// <summary>Lets the piece fly away and leaves the place empty.</summary>
    public void Unwear(Vector3 endPosition, Action<LocalSave.EquipOne?>? onFinish = null)
    {
        if (equipdata is null || ctrl is not { } cell)
            return;
        var startPosition = cell.Transform.Position;
        var group = cell.GetCanvasGroup();
        Tweens.New().Change(0.3f, progress =>
        {
            cell.Transform.Position = Vector3.Lerp(startPosition, endPosition, progress);
            group.Alpha = Math.Clamp(2 - progress * 3, 0, 1);
        }).Call(() =>
        {
            cell.Transform.LocalPosition = Vector3.Zero;
            group.Alpha = 1;
            cell.SceneObject.SetActive(false);
            onFinish?.Invoke(equipdata);
            equipdata = null;
            UpdateBGShow(0);
        });
    }

    protected override void Awake()
    {
        index = SceneObject.Name.LastOrDefault(char.IsDigit, '0') - '0';
        Singletons.Get<Templates>().Load("UIPanel/CharUI/EquipBG", OnLoaded);
    }

    private void OnLoaded(SceneObject view)
    {
        GameTools.SetParentNormal(view, SceneObject);
        button = view.Find("fg")?.GetComponent<ButtonCtrl>();
        button?.onClick = () => onClick?.Invoke(index);
        equipNode = view.FindDeep("equipparent");
        addNode = view.FindDeep("addparent");
        raiseNode = view.FindDeep("upparent");
        addLabel = view.FindDeep("Text_Add")?.GetComponent<Label>();
        levelLabel = view.FindDeep("Text_Level")?.GetComponent<Label>();
        redNode = view.FindDeep("RedNode")?.GetComponent<RedNodeCtrl>();
        redNode?.SetType(RedNodeType.eWarning);
        shape = view.FindDeep("Shape")?.GetComponent<Image>();
        emptyTint = shape?.Tint;
        SpriteManager.GetCharUI(emptyPictures.ElementAtOrDefault(index) ?? "", shape);
        UIResourceCreator.Instance.GetEquip(equipNode?.Transform, cell =>
        {
            ctrl = cell;
            // Touches go to the place, and not to the cell in it.
            cell?.GetCanvasGroup().BlocksTouches = false;
            // Shows what was set before the cell was loaded.
            Init(equipdata);
            UpdateBGShow(page);
        });
    }

    /// <summary>Lets the player press the place if something is worn there. Pages about the places also tell of empty ones.</summary>
    private void AllowPress() => SetButtonEnable(equipdata is not null || page > 0);

    /// <summary>Pages about the places show what belongs there: in its colours where something is worn, and else as a faint shape.</summary>
    private void PaintShape() => shape?.Tint = equipdata is null ? emptyTint : null;

    private void ShowLevel()
    {
        var level = ShownLevel();
        SetLevelShow(level >= 0);
        levelLabel?.Text = Text("LV.") + (Math.Max(0, level) + 1);
    }

    /// <summary>The level that is shown, counted from 0; -1 for none.</summary>
    private int ShownLevel()
    {
        if (equipdata is null)
            return -1;
        if (isOtherPlayer)
            return levelOfOther;
        return equipdata.WearIndex < 0 ? -1 : Save.GetEquipSlotLevel(equipdata.WearIndex);
    }
}
