/*
 * Runs the wheel at a chest. The window reads two drop ids from EventChest1Proxy, hands their
 * first drops to the wheel, and starts it when the button is pressed. Each stop applies what was
 * hit, ticks the field off, and either spins again or calls TurnEnd, which stores the type and
 * closes the window; OnClose then reports it. In the wheel, fields and mList run in parallel: the
 * same index means the same field in both.
 */
using System.Globalization;
using Game.Battle;
using static Game.Battle.TurnTableType;

namespace Screens.Battle;

/// <summary>The wheel at a chest. Two fields give equipment, one hurts the hero, and three call the monster that guards it.</summary>
[Window(WindowID.WindowID_EventChect1, "EventChest1UIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventChest1UICtrl() : MeetingWindow(WindowID.WindowID_EventChect1)
{
    [View] private ButtonCtrl Button_Start = null!;
    [View] private EventChest1TurnCtrl mTurnCtrl = null!;

    /// <summary>
    /// Stays eInvalid until the last turn has ended, so that is what OnClose reports if the window
    /// closes earlier.
    /// </summary>
    private TurnTableType resultType;

    public override void OnLanguageChange()
    {
        // The window has no texts.
    }

    protected override void OnInit()
    {
        mTurnCtrl.TurnEnd = type =>
        {
            resultType = type;
            CloseSelf();
        };
        Button_Start.onClick = () =>
        {
            Button_Start.SceneObject.SetActive(false);
            mTurnCtrl.Init();
        };
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        resultType = eInvalid;
        Button_Start.SceneObject.SetActive(true);
        var texts = EventChest1Proxy.ArgumentsOf(nameof(EventChest1UICtrl), "OnOpen proxy is null.",
            "OnOpen proxy.Data is null.", "OnOpen proxy.Data is not string[].");
        // A text that is no number becomes 0, so "12" and "x" give 12 and 0, and the 0 is reported
        // below. When texts is null the array is empty, and neither check reports.
        int[] drops = [.. (texts ?? []).Select(static text => int.TryParse(text, CultureInfo.InvariantCulture, out var drop) ? drop : 0)];
        if (texts is { Length: not 2 })
            SdkManager.CrashReport(nameof(EventChest1UICtrl), "OnOpen proxy.Data.Length != 2.");
        if (drops.Contains(0))
            SdkManager.CrashReport(nameof(EventChest1UICtrl), "OnOpen proxy.Data is not all int.");
        mTurnCtrl.InitGood(FirstDropOf(drops.ElementAtOrDefault(0)), FirstDropOf(drops.ElementAtOrDefault(1)));
    }

    protected override void OnClose()
    {
        mTurnCtrl.DeInit();
        ReportChoice(resultType);
        base.OnClose();
    }

    /// <summary>
    /// Takes only the first drop of the list. An empty list gives null, and the field then shows
    /// the empty picture.
    /// </summary>
    private static DropData? FirstDropOf(int drop) => Tables.Drop_Drop.GetDropList(drop).FirstOrDefault();
}

/// <summary>The wheel at a chest: its disc turns below the pointer.</summary>
public sealed partial class EventChest1TurnCtrl() : SpinningWheel(minSeconds: 0.9f, maxSeconds: 1.1f, friction: 0.99f)
{
    private const int LossPercent = 30;
    /// <summary>
    /// Leaves time for ticking off the field, which swells and shrinks for 2 x 0.18 = 0.36 seconds.
    /// </summary>
    private const float ReportSeconds = 0.4f;
    private const float ShakeDistance = 5;

    [View] private RectTransform child = null!, arrow = null!;
    [View] private List<EventChest1OneCtrl> mList = null!;

    private List<TurnTableData> fields = [];
    private int turnCount;

    /// <summary>Runs after the last turn; gets what was hit.</summary>
    public Action<TurnTableType>? TurnEnd { get; set; }

    protected override RectTransform TurningPart => child;

    public void InitGood(DropData? smallDrop, DropData? bigDrop)
    {
        if (GameLogic.Self is null)
            return;
        turnCount = 0;
        fields =
        [
            new() { type = Boss }, new() { type = Boss }, new() { type = Boss },
            new() { type = BigEquip, value = bigDrop }, new() { type = SmallEquip, value = smallDrop }, new() { type = Hitted },
        ];
        // Shuffled before the cells are filled, because OnStop looks up the field by the index of
        // the hit cell.
        fields.RandomSort();
        foreach (var (field, cell) in fields.Zip(mList))
            cell.Init(field);
    }

    protected override void OnTurn()
    {
        // The slower the disc is, the less it shakes.
        var distance = ShakeDistance * speed / FullSpeed;
        // Set anew each time, not added to the last position, so the shaking cannot drift. At half
        // speed the disc is 2.5 off on both axes and the arrow 1.25.
        child.LocalPosition = RandomCorner(distance);
        arrow.LocalPosition = RandomCorner(distance / 2);
    }

    protected override void OnStop()
    {
        child.LocalPosition = default;
        arrow.LocalPosition = default;
        // The hit cell is the one whose own angle plus the turn of the disc comes nearest to 0. A
        // cell at 60 is hit with the disc at 300, as 360 is the same direction as 0.
        var hitIndex = mList.Index().MinBy(cell => Between(cell.Item.Transform.LocalEulerAngles.Z + angle, 0)).Index;
        var result = fields[hitIndex].type;
        Debug.LogFormat("result : {0} {1} {2}", hitIndex, result, fields[hitIndex].value);
        // The loss is a share of the full health, not of what is left: 300 for a MaxHP of 1000.
        if (result == Hitted && GameLogic.Self is { } hero)
            hero.OnReduceHP(entity: null, -hero.m_EntityData.MaxHP * LossPercent / 100);
        else if (result == Boss)
            GameLogic.Release.Mode.RoomGenerate?.SendEvent("Event_TurnTable_Boss");
        // A later turn that stops here yields Get, which neither hurts the hero nor calls the
        // guard, but still counts as a turn.
        fields[hitIndex].type = Get;
        mList[hitIndex].Init(fields[hitIndex]);
        StopSteps?.Kill();
        StopSteps = Tweens.New().InRealTime().HurriedBy(Haste).Wait(ReportSeconds);
        // With a TurnTableCount of 1, the first stop gives 1 <= 1 and the wheel spins again; the
        // second gives 2 and ends it. Without a hero the comparison is false, which ends it too.
        turnCount++;
        // After the guard has come there are no more turns: the chest is lost.
        if (result != Boss && turnCount <= GameLogic.Self?.m_EntityData.TurnTableCount)
            StopSteps.Call(Init);
        else
            StopSteps.Call(() => TurnEnd?.Invoke(result));
    }

    private static System.Numerics.Vector3 RandomCorner(float distance) =>
        new(WithRandomSign(distance), WithRandomSign(distance), 0);

    private static float WithRandomSign(float distance) => GameRandom.Range(0, 2) == 0 ? distance : -distance;
}

/// <summary>A field of the wheel at a chest.</summary>
public sealed partial class EventChest1OneCtrl : Component
{
    [View] private RectTransform child = null!;
    [View] private Image Image_Icon = null!;
    [View] private Label Text_Value = null!;

    private PropOneEquip? cell;

    public void Init(TurnTableData field)
    {
        child.LocalScale = new(1);
        Text_Value.Text = "";
        var equipment = field is { type: BigEquip or SmallEquip, value: DropData drop } ? drop : null;
        if (field.type == Get)
        {
            // The equipment stays visible while the field swells, and goes just before the tick
            // appears.
            WheelField.TickOff(this, child, Image_Icon, () => cell?.SceneObject.SetActive(false));
            return;
        }

        cell?.SceneObject.SetActive(equipment is not null);
        if (equipment is not null)
        {
            cell ??= UIResourceCreator.Instance.GetPropOneEquip(Image_Icon.Transform);
            cell?.InitProp(equipment);
            cell?.SetButtonEnable(false);
        }
        else
            SpriteManager.GetBattle(field.type switch
            {
                Boss => "GameTurn_Monster",
                Hitted => "GameTurn_Hitted",
                _ => "GameTurn_Empty", // equipment, but the draw has brought none
            }, Image_Icon);
    }
}
