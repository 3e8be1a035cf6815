// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>A ring of things that turns around a fighter.</summary>
public class RotateClass
{
    public SceneObject? RotateAttribute { get; private set; } = default !;
    public List<Transform> mRotateAttrList { get; } = default !;

    public void Init(EntityBase? parent, string name, float rotate, float allangle) => throw new System.NotImplementedException();
    /// <summary>Members keep their places until the next one comes or goes.</summary>
    public void SetRotate(float rotate, float allangle) => throw new System.NotImplementedException();
    public void AddNewRotateAttribute(Transform o) => throw new System.NotImplementedException();
    /// <summary>A single member that is left stays where it is.</summary>
    public void Remove(Transform? o) => throw new System.NotImplementedException();
    public void SetActive(bool active) => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
    protected virtual void OnAddorMove() => throw new System.NotImplementedException();
}

/// <summary>A ring whose members have two balls each, one on either side.</summary>
public sealed class RotateBallClass : RotateClass
{
    public void SetRadius(float radius) => throw new System.NotImplementedException();
    protected override void OnAddorMove() => throw new System.NotImplementedException();
    /// <summary>The ball of that number: the child named by it, else the skill's own object.</summary>
    public Transform? GetOne(Transform t, int index) => throw new System.NotImplementedException();
}
