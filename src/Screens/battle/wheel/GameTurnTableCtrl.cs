using Game.Battle;
using static Game.Battle.TurnTableType;

namespace Screens.Battle;

/// <summary>
/// A wheel of six fields with a pointer. The field at which the pointer stops pays its prize at once. The window that uses the wheel
/// sets the fields, starts each spin, and gets the last field.
/// </summary>
public sealed partial class GameTurnTableCtrl() : SpinningWheel(minSeconds: 0.6f, maxSeconds: 0.9f, friction: 0.98f)
{
    private const int HalfField = 30; // degrees
    private const float CentreSeconds = 0.2f, ReportSeconds = 1;

    [View] private RectTransform arrow = null!;
    [View] private List<GameTurnTableOneCtrl> mList = [];

    private readonly TurnTableData paidField = new() { type = Get };
    private List<TurnTableData> fields = [];
    private TurnTableData? nextField;

    /// <summary>Runs a moment after the pointer has stopped for good; gets the last field that was hit.</summary>
    public Action<TurnTableData>? TurnEnd { get; set; }

    /// <summary>Runs when the last field has paid.</summary>
    public Action? Paid { get; set; }

    /// <summary>Set where the server draws the field. Returns that field, or null until the server has answered.</summary>
    public Func<TurnTableData?>? GetDrawnField { get; set; }

    /// <summary>The stored draws of a room's wheel, which are the same in a resumed run; null for other wheels.</summary>
    public RoomDraw? Chance { get; set; }

    protected override RectTransform TurningPart => arrow;

    protected override bool IsGoalKnown => GetDrawnField is null || GetDrawnField() is not null;

    protected override float? GoalAngle
    {
        get
        {
            var goalField = GetDrawnField?.Invoke() ?? nextField;
            return goalField is null ? null : DirectionOf(fields.IndexOf(goalField));
        }
    }

    /// <summary>Fills the fields, in a random order.</summary>
    public void InitGood(List<TurnTableData> fields)
    {
        if (GameLogic.Self is null)
            return;
        this.fields = fields;
        Chance?.SetFields(fields);
        this.fields.RandomSort();
        foreach (var (field, cell) in this.fields.Zip(mList))
            cell.Init(RemainingPrize(field));
    }

    protected override void OnStart()
    {
        StopSteps?.Kill();
        nextField = Chance?.Next;
    }

    protected override void OnStop()
    {
        // Just before a full turn, no field is found: the pointer is at the first one then.
        var hitIndex = Math.Max(0, mList.FindLastIndex(cell =>
            MathF.Abs(angle - ToFullCircle(cell.Transform.LocalEulerAngles.Z)) < HalfField));
        var startAngle = angle;
        var rotation = ToFullCircle(DirectionOf(hitIndex) - angle + 180) - 180; // to the middle of the field, the shorter way round
        var result = RemainingPrize(fields[hitIndex]);
        WheelPrize.Pay(result, Chance?.PaidTurns ?? 0);
        Chance?.PaidTurns += 1;
        mList[hitIndex].Init(paidField);
        StopSteps = Tweens.New().InRealTime().HurriedBy(Haste)
            .Change(CentreSeconds, progress => arrow.LocalEulerAngles = new(0, 0, startAngle + rotation * progress));
        if (Chance?.PaidTurns <= GameLogic.Self?.m_EntityData.TurnTableCount)
        {
            StopSteps.Wait(ReportSeconds / 2 - CentreSeconds).Call(Init);
            return;
        }

        Paid?.Invoke();
        StopSteps.Wait(ReportSeconds - CentreSeconds).Call(() => TurnEnd?.Invoke(result));
    }

    /// <summary>What a field still holds: a field that has paid is ticked off.</summary>
    private TurnTableData RemainingPrize(TurnTableData field) => Chance?.HasPaid(field) == true ? paidField : field;

    private float DirectionOf(int field) => ToFullCircle(mList[field].Transform.LocalEulerAngles.Z);
}

/// <summary>A field of a wheel with a pointer.</summary>
public sealed partial class GameTurnTableOneCtrl : Component
{
    [View] private RectTransform child = null!;
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Value = null!;

    public void Init(TurnTableData field)
    {
        child.LocalScale = new(1);
        Text_Value.Text = "";
        Text_Value.Color = LocalSave.QualityColors(field.quality);
        var number = Convert.ToInt64(field.value ?? 0);
        switch (field.type)
        {
            case ExpBig or ExpSmall or Empty:
                SpriteManager.GetBattle($"GameTurn_{field.type}", Image_Icon);
                break;
            case >= Reward_Gold2 and <= Reward_All3:
                SpriteManager.GetBattle(field.type.ToString(), Image_Icon);
                break;
            case PlayerSkill:
                SpriteManager.GetSkillIconByID((int)number, Image_Icon);
                break;
            case EventSkill:
                SpriteManager.GetSkillIconByID(WheelPrize.SkillOf((int)number), Image_Icon);
                break;
            case HPAdd:
                SpriteManager.GetSkillIcon((int)number, Image_Icon);
                break;
            case Gold or Diamond:
                SpriteManager.GetUICommon($"Currency_{field.type}", Image_Icon);
                Text_Value.Text = $"x{number}";
                break;
            case Get:
                WheelField.TickOff(this, child, Image_Icon);
                break;
        }
    }

    /// <summary>Turns the content upright: the disc stands still, only the pointer turns.</summary>
    protected override void Awake() => child.LocalEulerAngles = -Transform.LocalEulerAngles;
}

/// <summary>What the fields of all wheels have in common.</summary>
internal static class WheelField
{
    private const float SwollenScale = 1.3f, SwellSeconds = 0.18f;

    /// <summary>Ticks off a field whose prize is won.</summary>
    public static void TickOff(Component cell, RectTransform child, Image icon, Action? onSwollen = null) => Tweens.New()
        .InRealTime().EndWith(cell)
        .Change(SwellSeconds, progress => child.LocalScale = new(float.Lerp(1, SwollenScale, progress)))
        .Change(SwellSeconds, progress => child.LocalScale = new(float.Lerp(SwollenScale, 1, progress)))
        .Call(() =>
        {
            onSwollen?.Invoke();
            SpriteManager.GetBattle("GameTurn_Tick", icon);
        });
}
