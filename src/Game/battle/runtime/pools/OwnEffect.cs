namespace Game.Battle;

/// <summary>
/// An effect that belongs to somebody: a skill, a buff, a weapon. It goes from room to room with its owner and ends with it. When it
/// ends by itself, the owner has none: it never takes away what shows something else by then.
/// </summary>
public sealed class OwnEffect
{
    private SceneObject? shown;

    /// <summary>Setting another one ends the first.</summary>
    public SceneObject? Shown
    {
        get => shown;
        set
        {
            if (value == shown)
                return;
            ShowInRoom(value);
            if (shown is not null)
                GameLogic.Release.MapEffect.UseRemove(shown);
        }
    }

    private static Dictionary<SceneObject, OwnEffect> Owners => Singletons.Get<Register>().Owners;

    /// <summary>One that stays behind in its room, even if the owner goes on.</summary>
    public void ShowInRoom(SceneObject? effect)
    {
        End();
        if (!effect.Exists())
            return;
        shown = effect;
        Owners[effect] = this;
    }

    public void End()
    {
        if (shown is not { } ending)
            return;
        Lose(ending);
        GameLogic.EffectCache(ending);
    }

    /// <summary>An effect has gone back to its pool.</summary>
    internal static void Lose(SceneObject effect)
    {
        if (Owners.Remove(effect, out var owner))
            owner.shown = null;
    }

    /// <summary>To whom each effect belongs.</summary>
    public sealed class Register
    {
        internal Dictionary<SceneObject, OwnEffect> Owners { get; } = [];
    }
}
