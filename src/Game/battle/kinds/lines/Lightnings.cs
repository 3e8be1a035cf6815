// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>An arc that holds a fighter to a bullet and hurts who stands in it; it breaks when the two are too far apart.</summary>
public sealed class ElectricArcCtrl : Component, IUpdate
{
    public void UpdateEntity(EntityBase from, EntityBase to, BulletBase bullet, float hitratio, float dis, float time) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
}

/// <summary>A flash between two places.</summary>
public sealed class LightningCtrl : Component
{
    public void Init(EntityBase entity) => throw new System.NotImplementedException();
    public void UpdateEntity(Vector3 from, Vector3 to, float time) => throw new System.NotImplementedException();
    public void OnAutoDestroy() => throw new System.NotImplementedException();
}

/// <summary>A line of fire; whoever owns it moves it.</summary>
public sealed class FireLineCtrl : Component
{
    public void UpdateLine(Vector3 startpos, Vector3 endpos) => throw new System.NotImplementedException();
}

/// <summary>Ties a node to a fighter.</summary>
public sealed class LightingLineCtrl : Component, IUpdate
{
    public void Init(Transform child, EntityBase target) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
}

/// <summary>Draws life from one fighter to another, until one of them dies.</summary>
public sealed class LifeLineCtrl : Component, IUpdate
{
    /// <summary>Called when the line ends by itself.</summary>
    public Action? mCacheEvent { get; set; } = default !;

    public void UpdateEntity(EntityBase m_Entity, EntityBase entity) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    public void Cache() => throw new System.NotImplementedException();
}
