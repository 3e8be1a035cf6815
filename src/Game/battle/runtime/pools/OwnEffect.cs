namespace Game.Battle;

/// <summary>
/// An effect that belongs to a skill, a buff or a weapon. It stays with its owner from room to room and ends with it. When the effect
/// ends by itself, the owner forgets it, so that it does not remove an object that is in use again.
/// </summary>
public sealed class OwnEffect
{
    private SceneObject? shownEffect;

    /// <summary>The effect that shows now. Setting another one ends it.</summary>
    public SceneObject? Shown
    {
        get => shownEffect;
        set
        {
            if (value == shownEffect)
                return;
            ShowInRoom(value);
            // An effect that the room does not know stays when the hero leaves it.
            if (shownEffect is not null)
                GameLogic.Release.MapEffect.UseRemove(shownEffect);
        }
    }

    private static Dictionary<SceneObject, OwnEffect> Owners => Singletons.Get<Register>().Owners;

    /// <summary>Shows an effect that ends with the room, even if the owner goes on.</summary>
    public void ShowInRoom(SceneObject? effect)
    {
        End();
        if (!effect.Exists())
            return;
        shownEffect = effect;
        Owners[effect] = this;
    }

    public void End()
    {
        if (shownEffect is not { } ending)
            return;
        Forget(ending);
        GameLogic.EffectCache(ending);
    }

    /// <summary>Makes the owner forget an effect that has gone back to its pool.</summary>
    internal static void Forget(SceneObject effect)
    {
        if (Owners.Remove(effect, out var owner))
            owner.shownEffect = null;
    }

    /// <summary>The owner of each effect.</summary>
    public sealed class Register
    {
        internal Dictionary<SceneObject, OwnEffect> Owners { get; } = [];
    }
}
