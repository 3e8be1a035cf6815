using Qel.Util;

namespace Game.Battle;

/// <summary>A script that says its steps in words.</summary>
public abstract partial class WordedScript([IdOf("Character_Char")] (int Id, int Count, int Range)[]? leaves = null) : AIBase
{
    private readonly Dictionary<System.Reflection.MethodInfo, WeightRandomCount> draws = [];

    protected Words Say => field ??= new(this);

    protected void Add(params ActionBase[] steps)
    {
        foreach (var step in steps)
            AddAction(step);
    }

    /// <summary>Makes it something that nobody aims at and nothing touches.</summary>
    protected void InitEntity()
    {
        m_Entity.VirtualEntity = true;
        m_Entity.SetCollider(false);
        m_Entity.ShowHP(false);
    }

    protected override void OnDeadBefore()
    {
        foreach (var (id, count, range) in leaves ?? [])
            if (range > 0)
                DivideOffset(id, count, range);
            else
                Divide(id, count);
    }

    /// <summary>Draws an entry. Each place in a script has a memory of its own.</summary>
    private int Draw(int inARow, (int Weight, Func<ActionBase[]> Move)[] moves)
    {
        var place = moves[0].Move.Method;
        if (!draws.TryGetValue(place, out var draw))
        {
            draws[place] = draw = new(inARow);
            for (var id = 0; id < moves.Length; id++)
                draw.Add(id, moves[id].Weight);
        }

        return draw.GetRandom();
    }

    /// <summary>Steps during which something is otherwise. It is put back also when they are cut short, and only if it had begun.</summary>
    private sealed class Meanwhile(Action before, Action after, params ReadOnlySpan<ActionBase> steps) : ActionSequence(steps)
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
