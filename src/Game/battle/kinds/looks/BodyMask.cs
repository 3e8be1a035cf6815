// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Models;
using Game.Services;

namespace Game.Battle;
/// <summary>
/// The body of a fighter's model: where hands, muzzle, feet and head are, and how it looks. Nodes that a recipe does not name here
/// are found by the name of their property.
/// </summary>
public partial class BodyMask : PauseObject, IUpdate
{
    public Transform? LeftWeapon { get; set; } = default !;
    public Transform? RightWeapon { get; set; } = default !;
    /// <summary>Where bullets come from.</summary>
    public Transform? LeftBullet { get; set; } = default !;
    public Transform? Body { get; set; } = default !;
    public Transform? EffectMask { get; set; } = default !;
    public Transform? HPMask { get; set; } = default !;
    public Transform? FootMask { get; set; } = default !;
    public Transform? HeadMask { get; set; } = default !;
    /// <summary>The part that turns, hops and falls.</summary>
    public Transform? RotateMask { get; set; } = default !;
    public Transform? BulletHitMask { get; set; } = default !;
    public Transform? HeadTopEffect { get; set; } = default !;
    public Transform? SpecialHitMask { get; set; } = default !;
    public Transform? BodyCenter { get; set; } = default !;
    /// <summary>More places where bullets come from.</summary>
    public List<Transform> BulletList { get; set; } = default !;
    /// <summary>Other figures that take on every look of the body.</summary>
    public List<Figure> Body_Extra { get; set; } = default !;
    public SceneObject? AnimatorBodyObj { get; set; } = default !;
    public Transform ZeroMask { get; private set; } = default !;
    public ClipPlayer? ani { get; private set; } = default !;
    public EntityBase? m_Entity { get; private set; } = default !;
    public BodyShaderBase? mShaderBase { get; private set; } = default !;
    public BodyMaskCamera? mCamera { get; private set; } = default !;
    /// <summary>Where the body ends and its death shows.</summary>
    public Transform DeadNode => throw new System.NotImplementedException();

    /// <summary>Binds the body to the fighter that wears it now.</summary>
    public void SetEntity(EntityBase entity) => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
    /// <summary>Gives the effects on the body back to their pool.</summary>
    public void CacheEffect() => throw new System.NotImplementedException();
    public void CacheNode(SceneObject? node) => throw new System.NotImplementedException();
    public void CacheNode(Transform? node) => throw new System.NotImplementedException();
    public Transform? GetBullet(int index) => throw new System.NotImplementedException();
    /// <summary>The node on which bullets of a weapon hang; it stays where it was made.</summary>
    public Transform GetWeaponNode(int index, Transform t) => throw new System.NotImplementedException();
    public void SetLocalPosition(float x, float z) => throw new System.NotImplementedException();
    protected virtual void AwakeInit() => throw new System.NotImplementedException();
}

public sealed class BodyMask5001 : BodyMask;
public sealed class BodyMaskPartBody : BodyMask;
