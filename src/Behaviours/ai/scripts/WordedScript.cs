using Qel.Util;

namespace Game.Battle;

/// <summary>A script that says its steps in words: <c>Add(Say.Wander(1000), Say.Attack())</c>.</summary>
/// <param name="successors">Who comes when it dies: which, how many, and how far away at most.</param>
public abstract partial class WordedScript([IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null) : AIBase
{
    private readonly Dictionary<System.Reflection.MethodInfo, WeightRandomCount> movePickers = [];

    protected Words Say => field ??= new(this);

    protected void Add(params ActionBase[] steps)
    {
        foreach (var step in steps)
            AddAction(step);
    }

    /// <summary>Turns the fighter into something that nobody aims at and nothing touches.</summary>
    protected void InitEntity()
    {
        m_Entity.VirtualEntity = true;
        m_Entity.SetCollider(false);
        m_Entity.ShowHP(false);
    }

    protected override void OnDeadBefore()
    {
        foreach (var (id, count, range) in successors ?? [])
            if (range > 0)
                DivideOffset(id, count, range);
            else
                Divide(id, count);
    }

    /// <summary>Draws the index of a move. Each list of moves in a script has a memory of its own.</summary>
    private int PickMoveIndex(int maxInARow, (int Weight, Func<ActionBase[]> Move)[] moves)
    {
        var firstMove = moves[0].Move.Method; // The same list is made anew in each round, but of the same methods.
        if (!movePickers.TryGetValue(firstMove, out var movePicker))
        {
            movePicker = new(maxInARow);
            movePickers[firstMove] = movePicker;
            for (var id = 0; id < moves.Length; id++)
                movePicker.Add(id, moves[id].Weight);
        }

        return movePicker.GetRandom();
    }

    /// <summary>Shows a sign, and waits until the fighter has shown it for the whole time without being held.</summary>
    private sealed class Warning(EntityBase fighter, float seconds, Action show) : ActionUIBase
    {
        private float beginTime, lastTurnTime;

        protected override void OnInit() => Begin();

        protected override void OnUpdate(float interpolation)
        {
            var hasMissedTurns = Updater.AliveTime - lastTurnTime > 1.5f * GameTime.Delta;
            if (hasMissedTurns)
                Begin();
            lastTurnTime = Updater.AliveTime;
            if (Updater.AliveTime - beginTime >= seconds)
                End();
        }

        /// <summary>Whoever does something else, such as to run away, aims no longer.</summary>
        protected override void OnForceEnd()
        {
            if (IsRunning)
                fighter.m_Body?.Aims.Hide();
        }

        private void Begin()
        {
            beginTime = Updater.AliveTime;
            lastTurnTime = beginTime;
            show();
        }
    }

    /// <summary>
    /// Steps during which something is changed. The change is taken back even if the steps are cut short, but only if they had begun.
    /// </summary>
    private sealed class TemporaryChange(Action before, Action after, params ReadOnlySpan<ActionBase> steps) : ActionSequence(steps)
    {
        private bool isOn;

        protected override void OnInit()
        {
            base.OnInit();
            if (!isOn)
                before();
            isOn = true;
        }

        protected override void OnEnd()
        {
            if (isOn)
                after();
            isOn = false;
        }
    }
}
