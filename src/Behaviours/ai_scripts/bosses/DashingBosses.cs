/*
 * Builds the action queues of three bosses that dash. DashingBoss fixes the frame: OnInit opens a
 * weighted choice with the dash, and AddChoices lets the subclass add its own attacks, while Dash
 * supplies the move itself. AI5007 stands apart from that frame and puts together its own dash and
 * volleys.
 */
namespace Game.Battle;

/// <summary>A boss that dashes at its target once or twice, or does something else.</summary>
public abstract class DashingBoss : AIBase
{
    protected const int callid = 3021;

    /// <summary>
    /// Registers the helpers before any choice can ask GetCanCall for them; a subclass that
    /// overrides this has to do it too.
    /// </summary>
    protected override void OnInitOnce() => InitCallData(callid, 2, int.MaxValue, 1, 2, 3);

    /// <summary>
    /// The dash has weight 7 against whatever the subclass adds: 7 in 53 for AI5003, 7 in 17 for
    /// AI5015.
    /// </summary>
    protected override void OnInit() =>
        AddAction(AddChoices(new ActionChooseRandom { ConditionBase = GetIsAlive }.AddAction(7, GetMove())));

    /// <summary>
    /// Has to return the choice that is to be queued, because OnInit adds the result and not the
    /// object it passed in.
    /// </summary>
    protected abstract ActionChooseRandom AddChoices(ActionChooseRandom pick);

    protected abstract AIMoveBase Dash();

    protected ActionSequence GetAttack(int other, int otherwise) =>
        new(GetActionAttack("", m_Entity.m_Data!.GetWeaponID(other, otherwise)), GetActionWait("", 1000)) { ConditionBase = GetIsAlive };

    /// <summary>
    /// The second dash hangs on a draw of 50 in 100, made when the queue gets there. There is no
    /// other branch, so a failed draw ends the move after one dash.
    /// </summary>
    private ActionSequence GetMove() => RandomMove3().AddAction(new ActionChoose
    {
        Condition = static () => GetRatioIntResult(50, 0, 100),
        ResultTrue = RandomMove3(),
    });

    /// <summary>
    /// Makes a new move at each call, so the two dashes of GetMove do not share one object.
    /// </summary>
    private ActionSequence RandomMove3() => new(Dash(), GetActionWait("", 300)) { ConditionBase = GetIsAlive };
}

/// <summary>Shoots, or calls small ones.</summary>
public sealed class AI5003 : DashingBoss
{
    private const int Trail = 3100016;

    protected override AIMoveBase Dash() => new AIMove1008(m_Entity, 1, 1000, Trail);

    /// <summary>
    /// Calling has the greatest weight, 30, but its condition allows it only while GetCanCall
    /// agrees.
    /// </summary>
    protected override ActionChooseRandom AddChoices(ActionChooseRandom pick) => pick
        .AddAction(10, GetAttack(0, 5009))
        .AddAction(6, GetAttack(1, 8067))
        .AddAction(30, new ActionSequence(GetActionCall(callid), GetActionWait("", 1700)) { ConditionBase = () => GetCanCall(callid) });
}

/// <summary>Scatters shots while it dashes.</summary>
public sealed class AI5015 : DashingBoss
{
    protected override AIMoveBase Dash() => new AIMove1036(m_Entity, 1, 1000);

    protected override void OnInit()
    {
        bReRandom = true;
        base.OnInit();
    }

    protected override ActionChooseRandom AddChoices(ActionChooseRandom pick) =>
        pick.AddAction(5, GetAttack(0, 5028)).AddAction(5, GetAttack(0, 5029));
}

/// <summary>Runs and leaves shots on its way; now and then it fires five volleys before.</summary>
public sealed class AI5007 : AIBase
{
    private const int Volleys = 5, Trail = 5015;

    /// <summary>
    /// Both choices weigh the same and both end in a dash; they differ in whether the volleys come
    /// first.
    /// </summary>
    protected override void OnInit() => AddAction(new ActionChooseRandom { ConditionBase = GetIsAlive }
        .AddAction(10, GetActionDash())
        .AddAction(10, GetActionVolleys()));

    private ActionSequence GetActionDash() =>
        new(new AIMove1025(m_Entity, 3, m_Entity.m_Data!.GetWeaponID(0, Trail)), GetActionWait("", 400));

    private ActionSequence GetActionVolleys()
    {
        var volleys = new ActionSequence();
        for (var i = 0; i < Volleys; i++)
            volleys.AddAction(GetActionAttackWait(m_Entity.m_Data!.WeaponID, 500, 500));
        return volleys.AddAction(GetActionWait("", 800)).AddAction(GetActionDash());
    }
}
