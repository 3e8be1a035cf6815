// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Qel.Util;

namespace Game.Battle;
/// <summary>Summoned bodies that walk in a circle around their master.</summary>
/// <param name = "name">The character that the followers are.</param>
public sealed class RotateFollowData(int name)
{
    public void Init(EntityBase parent, float rotate, float range) => throw new System.NotImplementedException();
    public void Add(EntityBase entity) => throw new System.NotImplementedException();
    public void Remove(EntityBase entity) => throw new System.NotImplementedException();
    public Vector3 GetPosition(EntityBase entity) => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
}

/// <summary>How many bodies of one kind a fighter has, and may have.</summary>
public sealed class PartBodyData(int maxcount)
{
    public int alivecount { get; private set; } = default !;
    public int maxcount { get; set; } = default !;

    public bool CanAdd() => throw new System.NotImplementedException();
    public void Add() => throw new System.NotImplementedException();
    public void Remove() => throw new System.NotImplementedException();
}
