using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A feat of a season. If it asks for certain things, it can be unfolded to show which of them are still missing.</summary>
public partial class SaiJiAchieveItem : SaiJiQuestItem
{
    /// <summary>The height of a row that is not unfolded.</summary>
    public const float FoldedHeight = 126;

    private const float LineHeight = 56, EdgeHeight = 28;
    private const int Columns = 2;

    [View] private Label TitleText = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ButtonCtrl SwitchBtn = null!, mBgButton = null!;
    [View] private Image BgImg1 = null!;
    [View] private Transform SwitchImg = null!;
    [View] private RectTransform ChildParent = null!;
    [View] private SceneObject ChildCells = null!;
    [View] private SeasonPart ChildCopyItem = null!;

    private CopiedCells<SeasonPart> partCells = null!;

    /// <param name="end">Where the points of a claimed feat fly to.</param>
    /// <param name="isOpen">Whether this row is unfolded.</param>
    /// <param name="unfold">Called with the index of the row and its new height; 0 to fold the row.</param>
    public void InitData(int index, Transform end, bool isOpen, Action<int, float> unfold)
    {
        PointTarget = end;
        SpriteManager.GetBattle(SaiJiChengJiuOne.FrameOf(Quest.Quality), BgImg1);
        TitleText.Text = Text(Source.NameIdOf(Quest.ID));
        var target = QuestSource.GetQuestNeedNum(Quest);
        var done = Source.GetQuestNowNum(Save.RunData, Quest);
        mProgress.SceneObject.SetActive(target > 1 && !isOpen);
        mProgress.max = Math.Max(1, target);
        mProgress.current = done;

        var taskParts = Source.Parts(Save.RunData, Quest);
        SwitchBtn.SceneObject.SetActive(taskParts.Count > 0);
        SwitchImg.EulerAngles = new(0, 0, isOpen ? -90 : 90);
        ChildParent.SceneObject.SetActive(isOpen);
        var height = ((taskParts.Count + Columns - 1) / Columns) * LineHeight + EdgeHeight;
        if (isOpen)
        {
            ChildParent.Size = ChildParent.Size with { Y = height };
            partCells.Show(taskParts, (cell, part) => cell.Show(part, Source));
        }

        SwitchBtn.onClick = () => unfold(index, isOpen ? 0 : FoldedHeight + height);
        mBgButton.onClick = taskParts.Count > 0 ? SwitchBtn.onClick : null;
    }

    /// <summary>The text only names the target, since the bar shows the player's progress.</summary>
    protected override string Describe(int target, string count) => Text(string.Format(Source.Words, Quest.ID), target);

    /// <summary>The rewards that the row lists: points and both kinds of medals.</summary>
    protected override List<LocalSave.RewardData> Rewards() => [.. base.Rewards().Where(static reward =>
        reward is { type: (int)PropType.eCurrency, id: Currency.CourageMedals or Currency.ChiefMedals or Currency.Laurels })];

    protected override void Awake()
    {
        base.Awake();
        partCells = new(ChildCopyItem, ChildCells);
    }
}

/// <summary>One of the things that a feat asks for; grey until the player has it.</summary>
public sealed partial class SeasonPart : Component
{
    private static readonly Color brown = new(0.7f, 0.41f, 0.22f), grey = new(0.5f, 0.5f, 0.5f);

    [View] private Label Words = null!;
    [View] private Image Icon = null!;
    [View] private ButtonCtrl Button = null!;

    public void Show(TaskPart part, QuestSource source)
    {
        var equipment = new LocalSave.RewardData(id: part.Id);
        var isEquipment = part.Kind == TaskPartKind.Equipment;
        Icon.SceneObject.SetActive(isEquipment);
        if (isEquipment)
            equipment.TryShowIcon(frame: null, Icon);
        Button.onClick = isEquipment ? () => equipment.Explain() : null;
        Words.Text = part.Kind switch
        {
            TaskPartKind.Page => Tables.Collection.GetBeanById(part.Id) is { } page ? Text(page.Chapter ?? "") + Text(page.Page ?? "") : "",
            TaskPartKind.Equipment => equipment.NameOf(),
            _ => source.Table(Tables).GetBeanById(part.Id) is { } task
                ? Text(string.Format(source.Words, part.Id), QuestSource.GetQuestNeedNum(task))
                : "",
        };
        var ownColor = isEquipment ? LocalSave.QualityColors(equipment.Quality()) : brown;
        Words.Color = part.IsDone ? ownColor : grey;
    }
}

public sealed class SaiJiAchieve2Item : SaiJiAchieveItem;

public class SaiJiAchieveInfinity : InfinityBase<SaiJiAchieveItem>;

public sealed class SaiJiAchieve2Infinity : SaiJiAchieveInfinity;
