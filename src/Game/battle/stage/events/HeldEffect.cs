using System.Numerics;

namespace Game.Battle;

/// <summary>An effect in the room that belongs to somebody, and ends with him.</summary>
public sealed class HeldEffect
{
    private SceneObject? effect;

    /// <summary>Takes the place of the one before.</summary>
    public void Play([IdOf("Fx_fx")] int id, Vector3 place)
    {
        End();
        effect = GameLogic.PlayEffect(id, place);
    }

    public void End()
    {
        GameLogic.EffectCache(effect);
        effect = null;
    }
}
