using Game.Battle;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>Lists the wishes that the genie of the teapot has granted.</summary>
[Window(WindowID.WindowID_MagicLampWish, "MainUI/Baby/PetNew/shendengjurenpanel", Layer = eInGame, State = WindowState.InBattle)]
public sealed partial class MagicLampWishCtrl : MediatorCtrlBase
{
    private const int WishesInRow = 3;
    private const float RowHeight = 246;

    private const string WishCountKey = "SkillAlone9000547_WishNum", WishKeyPrefix = "SkillAlone9000547_WishID";

    [View] private Label mTitleText = null!, mContentText = null!, mSureBtnText = null!;
    [View] private ButtonCtrl mSureBtn = null!, mCloseBtn = null!;
    [View] private RectTransform mPanel = null!;
    [View] private GridLayout mCloneParent = null!;
    [View] private MagicLampWishSkillCtrl mSkillCloneItem = null!;
    [View] private SkillDetails mRuleParent = null!;

    private CopiedCells<MagicLampWishSkillCtrl> skillItems = null!;
    private float heightForOneRow;

    public override void OnLanguageChange()
    {
        mTitleText.Text = Text("神灯巨人");
        mContentText.Text = Text("神灯巨人之恭喜描述");
        mSureBtnText.Text = Text("确定");
        foreach (var cell in skillItems.Shown)
            cell.OnLanguageChange();
    }

    protected override void OnInit()
    {
        ClosePanelAction = mSureBtn.onClick = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_MagicLampWish);
        heightForOneRow = mPanel.Size.Y;
        skillItems = new(mSkillCloneItem, mCloneParent.SceneObject);
    }

    protected override void OnOpen()
    {
        // Where a battle begins with monsters or bombs, they would hurt the hero behind this window.
        GameLogic.SetPause(true);
        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        mRuleParent.Close();
        var count = Math.Max(0, Save.Notes[WishCountKey]);
        ArrangeFor(count);
        var wishes = Enumerable.Range(0, count).Select(static index => Save.Notes[WishKeyPrefix + index]);
        skillItems.Show([.. wishes.Index()], (cell, wish) =>
        {
            cell.Init(wish.Item, wish.Index);
            cell.OpenSkillInfo = (skill, index) => mRuleParent.Show(skill, index, Text("神灯巨人愿望"));
        });
    }

    /// <summary>Spreads the wishes evenly over as many rows as they need, for which the panel grows.</summary>
    private void ArrangeFor(int count)
    {
        var rowCount = Math.Max(1, (count + WishesInRow - 1) / WishesInRow);
        mCloneParent.Columns = (count + rowCount - 1) / rowCount;
        mPanel.Size = mPanel.Size with { Y = heightForOneRow + (rowCount - 1) * RowHeight };
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        mRuleParent.Close();
        GameLogic.Release.MapCreatorCtrl.TryShowSeasonModelByDelegeate();
    }
}

/// <summary>A wish in the list; a tap tells more about it.</summary>
public sealed partial class MagicLampWishSkillCtrl : Component
{
    [View] private Button mClickBtn = null!;
    [View] private Image mSkillIconImage = null!;
    [View] private Label mSkillText = null!;

    private int skillID, index;

    /// <summary>Runs when the wish is pressed; gets the skill and its index.</summary>
    public Action<int, int>? OpenSkillInfo { get; set; }

    public void Init(int skill, int index)
    {
        skillID = skill;
        this.index = index;
        SpriteManager.GetSkillIconByID(skill, mSkillIconImage);
        OnLanguageChange();
    }

    public void OnLanguageChange() => mSkillText.Text = LanguageManager.Instance.GetSkillName(skillID);

    protected override void Awake() => mClickBtn.Click = () => OpenSkillInfo?.Invoke(skillID, index);
}
