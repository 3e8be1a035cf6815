using Engine.Models;

namespace Game.Battle;

/// <summary>Lets scripts give a monster's model another skin while it fights.</summary>
public sealed class Entity3097BaseCtrl : Component
{
    public Figure? mesh { get; set; }

    public void SetTexture(string value) => BodyShaderBase.ApplySkin(mesh ??= SceneObject.GetComponentInChildren<Figure>(), value);
}
