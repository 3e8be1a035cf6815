using System.Numerics;
using Screens.Shared;

namespace Screens.Home;

/// <summary>The picture of a chapter that has just been unlocked, with an effect around it.</summary>
public sealed partial class UnlockStageLevelCtrl : Component
{
    private const int UnlockEffect = 10008067;

    [View] private Image stageitem = null!;

    private readonly EffectLoader effect = new();

    [ForScripts]
    public void Init(int stage)
    {
        SpriteManager.GetMain($"MainUI_Chapter{stage:D2}", stageitem);
        effect.PlayUIEffect(UnlockEffect, stageitem.Transform);
    }

    [ForScripts]
    public void onClose() => effect.StopLoad();
}

/// <summary>The skills that a chapter unlocks. They rise into their places one after the other, five in a row.</summary>
public sealed partial class UnlockStageSkillCtrl : Component
{
    private const int SkillsPerRow = 5;
    private const float CellSize = 145, RiseHeight = 50, PauseSeconds = 0.05f, ArrivalSeconds = 0.2f;

    [View] private SceneObject child = null!;
    [View] private UnlockStageSkillOneCtrl copyitem = null!;
    [View] private Label Text_SkillContent = null!;

    private CopiedCells<UnlockStageSkillOneCtrl> cells = null!;

    public static int GetUnlockSkillCount(int stage) => Tables.Skill_slotin.GetSkillsByStage(stage).Count;

    /// <param name="arrivals">The animation to which the arrival of each skill is added.</param>
    public void Init(Sequence arrivals, int stage)
    {
        var skills = Tables.Skill_slotin.GetSkillsByStage(stage);
        var leftX = (1 - Math.Min(skills.Count, SkillsPerRow)) * CellSize / 2;
        cells.Show(skills, static (cell, skill) => cell.Init(skill));
        foreach (var (index, cell) in cells.Shown.Index())
        {
            var (row, column) = Math.DivRem(index, SkillsPerRow);
            arrivals.Call(() => PlayArrival(cell, new(leftX + column * CellSize, -row * CellSize))).Wait(PauseSeconds);
        }

        Text_SkillContent.Text = Text("UnlockStage_Skill");
    }

    public void DeInit() => cells.Clear();

    protected override void Awake() => cells = new(copyitem, child);

    private void PlayArrival(UnlockStageSkillOneCtrl cell, Vector2 position) => Tweens.New().EndWith(this)
        .Change(ArrivalSeconds, progress => cell.Place(position - new Vector2(0, RiseHeight * (1 - progress)), progress));
}

/// <summary>A skill that the chapter has unlocked.</summary>
public sealed partial class UnlockStageSkillOneCtrl : Component
{
    [View] private Image Image_Icon = null!;
    [View] private CanvasGroup mCanvasGroup = null!;

    public void Init(int skillID)
    {
        SpriteManager.GetSkillIconByID(skillID, Image_Icon);
        mCanvasGroup.Alpha = 0;
    }

    public void Place(Vector2 position, float alpha)
    {
        ((RectTransform)Transform).AnchoredPosition = position;
        mCanvasGroup.Alpha = alpha;
    }
}
