using Game.Battle;
using static Game.Battle.TurnTableType;

namespace Screens.Battle;

/// <summary>
/// A wheel of six fields whose pointer runs, slows down and stops by chance. The field below it pays at once; an owner fills the
/// wheel, starts it and hears of the last field.
/// </summary>
public sealed partial class GameTurnTableCtrl : Component, IUpdate
{
    private const int TickSound = 1000005, Quarter = 60, Half = 30, Circle = 360;
    private const float FullSpeed = -20, Stopped = 0.2f, ReportTime = 1;

    [View] private RectTransform arrow = null!;
    [View] private List<GameTurnTableOneCtrl> mList = [];

    private readonly TurnTableData resultGet = new() { type = Get };
    private List<TurnTableData> list = [];
    private Sequence? later;
    private float speed, angle, turned;
    private double fullUntil;
    private bool bStart;
    private int playCount;

    /// <summary>Told the last field that was hit, a moment after the pointer has stopped for good.</summary>
    public Action<TurnTableData>? TurnEnd { get; set; }

    /// <summary>Fills the fields, in an order of chance.</summary>
    public void InitGood(List<TurnTableData> fields)
    {
        if (GameLogic.Self is null)
            return;
        (list, playCount) = (fields, 0);
        list.RandomSort();
        foreach (var (field, cell) in list.Zip(mList))
            cell.Init(field);
    }

    /// <summary>Starts the pointer.</summary>
    public void Init()
    {
        (bStart, speed, angle, turned) = (true, FullSpeed, 0, 0);
        fullUntil = GameTime.Real + GameRandom.Range(0.6f, 0.9f);
        later?.Kill();
        Turn(0);
    }

    public void DeInit()
    {
        bStart = false;
        later?.Kill();
    }

    public void Update()
    {
        if (!bStart)
            return;
        if (GameTime.Real >= fullUntil)
            speed *= MathF.Abs(speed) switch { >= 3 => 0.98f, >= 0.5f => 0.97f, _ => 0.96f };
        Turn(speed);
        if (MathF.Abs(speed) < Stopped)
            Stop();
    }

    protected override void OnDestroy() => DeInit();

    private static float Round(float degrees) => (degrees % Circle + Circle) % Circle;

    private void Turn(float degrees)
    {
        angle = Round(angle + degrees);
        arrow.LocalEulerAngles = new(0, 0, angle);
        turned += MathF.Abs(degrees);
        if (turned < Quarter)
            return;
        turned -= Quarter;
        SoundManager.Instance?.PlayUI(TickSound);
    }

    private void Stop()
    {
        bStart = false;
        // Just below a full turn no field is within reach but the first one.
        var hit = Math.Max(0, mList.FindLastIndex(cell => MathF.Abs(angle - Round(cell.Transform.LocalEulerAngles.Z)) < Half));
        var (from, way) = (angle, Round(mList[hit].Transform.LocalEulerAngles.Z - angle + Circle / 2f) - Circle / 2f);
        var result = list[hit];
        WheelPrize.Pay(result);
        list[hit] = resultGet;
        mList[hit].Init(resultGet);
        later = Tweens.New().RealTime().Change(0.2f, part => arrow.LocalEulerAngles = new(0, 0, from + way * part));
        if (++playCount <= GameLogic.Self?.m_EntityData.TurnTableCount)
            later.Wait(ReportTime / 2).Call(Init);
        else
            later.Wait(ReportTime).Call(() => TurnEnd?.Invoke(result));
    }
}

/// <summary>One field.</summary>
public sealed partial class GameTurnTableOneCtrl : Component
{
    private const float Swollen = 1.3f, SwellTime = 0.18f;

    [View] private RectTransform child = null!;
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Value = null!;

    public void Init(TurnTableData data)
    {
        child.LocalScale = new(1);
        (Text_Value.Text, Text_Value.Color) = ("", LocalSave.QualityColors(data.quality));
        var number = Convert.ToInt64(data.value ?? 0);
        switch (data.type)
        {
            case ExpBig or ExpSmall or Empty: SpriteManager.GetBattle($"GameTurn_{data.type}", Image_Icon); break;
            case >= Reward_Gold2 and <= Reward_All3: SpriteManager.GetBattle(data.type.ToString(), Image_Icon); break;
            case PlayerSkill: SpriteManager.GetSkillIconByID((int)number, Image_Icon); break;
            case EventSkill: SpriteManager.GetSkillIconByID(WheelPrize.SkillOf((int)number), Image_Icon); break;
            case HPAdd: SpriteManager.GetSkillIcon((int)number, Image_Icon); break;
            case Gold or Diamond:
                SpriteManager.GetUICommon($"Currency_{data.type}", Image_Icon);
                Text_Value.Text = $"x{number}";
                break;
            case Get:
                Tweens.New().RealTime().With(this).Change(SwellTime, part => child.LocalScale = new(float.Lerp(1, Swollen, part)))
                    .Change(SwellTime, part => child.LocalScale = new(float.Lerp(Swollen, 1, part))).Call(() => SpriteManager.GetBattle("GameTurn_Tick", Image_Icon));
                break;
        }
    }
}
