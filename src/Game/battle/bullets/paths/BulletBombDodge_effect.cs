using Engine.Models;

namespace Game.Battle;

/// <summary>Makes the fire and smoke of an effect fuller or thinner than its recipe says.</summary>
public sealed class BulletBombDodge_effect : Component
{
    /// <param name="value">Which part of its particles is shown: 1 for as many as the recipe says.</param>
    public void SetScale(float value) => SceneObject.GetComponentInParent<Figure>()?.ParticleShare = value;
}
