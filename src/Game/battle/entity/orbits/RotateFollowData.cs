using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Summoned bodies that walk in a circle around their master.</summary>
/// <param name="charID">The character that the followers are.</param>
public sealed class RotateFollowData(int charID)
{
    private const float FramesPerSecond = 60;

    private readonly List<EntityBase> followers = [];
    private string label = "";
    private EntityBase parent = null!;
    private float rotate;
    private float range;
    private float currentAngle;

    public void Init(EntityBase parent, float rotate, float range)
    {
        this.parent = parent;
        this.rotate = rotate;
        this.range = range;
        currentAngle = 0;
        label = $"{parent.m_EntityData.CharID}.RotateFollowData";
        Updater.AddUpdate(label, OnUpdate);
    }

    public void Add(EntityBase entity)
    {
        if (followers.Contains(entity))
            return;
        followers.Add(entity);
        UpdateEntities();
    }

    public void Remove(EntityBase entity)
    {
        if (followers.Remove(entity))
            UpdateEntities();
    }

    public Vector3 GetPosition(EntityBase entity)
    {
        var angle = currentAngle + 360f / Math.Max(1, followers.Count) * entity.GetRotateFollowIndex(charID);
        return parent.position + new Vector3(MathQel.Sin(angle), 0, MathQel.Cos(angle)) * range;
    }

    public void DeInit() => Updater.RemoveUpdate(label, OnUpdate);

    private void OnUpdate(float delta) => currentAngle = (currentAngle + rotate * FramesPerSecond * delta) % 360;

    private void UpdateEntities()
    {
        for (var i = 0; i < followers.Count; i++)
            followers[i].SetRotateFollowIndex(charID, i);
    }
}

/// <summary>How many bodies of one kind a fighter has, and may have.</summary>
public sealed class PartBodyData(int maxcount)
{
    public int alivecount { get; private set; }

    public int maxcount { get; set; } = maxcount;

    public bool CanAdd() => alivecount < maxcount;

    public void Add() => alivecount++;

    public void Remove() => alivecount--;
}
