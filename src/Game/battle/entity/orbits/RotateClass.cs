using System.Numerics;
using Game.Core;
using Qel.Util;

namespace Game.Battle;

/// <summary>A ring of things that turns around a fighter.</summary>
public class RotateClass
{
    /// <summary>Speeds of turning are given in degrees for each frame, at this number of frames a second.</summary>
    private const float FramesPerSecond = 60;

    private string updateKey = "";
    private float degreesPerFrame;
    private float spread;

    public SceneObject? RotateAttribute { get; private set; }

    public List<Transform> mRotateAttrList { get; } = [];

    /// <param name="spread">The degrees over which the members are spread.</param>
    public void Init(EntityBase? parent, string name, float degreesPerFrame, float spread)
    {
        if (!parent.Exists())
            return;
        SetRotate(degreesPerFrame, spread);
        RotateAttribute = new(name, parent.SceneObject);
        updateKey = $"{parent.m_EntityData.CharID}.RotateClass";
        Updater.AddUpdate(updateKey, OnRotateAttributeUpdate);
    }

    /// <summary>A new spread counts when the next member comes or goes.</summary>
    public void SetRotate(float degreesPerFrame, float spread)
    {
        this.degreesPerFrame = degreesPerFrame;
        this.spread = spread;
    }

    public void AddNewRotateAttribute(Transform member)
    {
        if (RotateAttribute is null || mRotateAttrList.Contains(member))
            return;
        mRotateAttrList.Add(member);
        member.SetParent(RotateAttribute.Transform, keepWorldPlace: false);
        member.LocalPosition = Vector3.Zero;
        member.LocalScale = Vector3.One;
        RotateAttributeUpdatePosition();
    }

    /// <summary>Removes a member, and spreads the others anew. When only one is left, it stays where it is.</summary>
    public void Remove(Transform? member)
    {
        if (member is not null && mRotateAttrList.Remove(member) && mRotateAttrList.Count > 1)
            RotateAttributeUpdatePosition();
    }

    public void SetActive(bool active) => RotateAttribute.SetActiveSelf(active);

    public void DeInit() => Updater.RemoveUpdate(updateKey, OnRotateAttributeUpdate);

    protected virtual void OnAddorMove()
    {
    }

    private void OnRotateAttributeUpdate(float delta)
    {
        if (!RotateAttribute.Exists())
            return;
        var angle = degreesPerFrame * FramesPerSecond * delta * Angles.ToRadians;
        RotateAttribute.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle);
    }

    private void RotateAttributeUpdatePosition()
    {
        for (var i = 0; i < mRotateAttrList.Count; i++)
            if (mRotateAttrList[i].Exists())
                mRotateAttrList[i].LocalEulerAngles = new(0, spread / mRotateAttrList.Count * i, 0);
        OnAddorMove();
    }
}

/// <summary>A ring whose members have two balls each, one on either side.</summary>
public sealed class RotateBallClass : RotateClass
{
    private readonly Dictionary<Transform, List<Transform?>> ballsOfMembers = [];
    private float radius;

    public void SetRadius(float radius) => this.radius = radius;

    /// <summary>A ball of a member: its child "0" or "1", else one of its areas.</summary>
    public Transform? GetOne(Transform member, int index)
    {
        if (!ballsOfMembers.TryGetValue(member, out var balls))
            ballsOfMembers[member] = balls = [];
        while (balls.Count <= index)
            balls.Add(FindBall(member, balls.Count));
        return balls[index];
    }

    protected override void OnAddorMove()
    {
        foreach (var member in mRotateAttrList)
        {
            if (!member.Exists())
                continue;
            PlaceBall(GetOne(member, 0), radius);
            PlaceBall(GetOne(member, 1), -radius);
        }
    }

    private static Transform? FindBall(Transform member, int index) =>
        member.SceneObject.Find(index.ToString())?.Transform ?? FindArea(member, index);

    private static Transform? FindArea(Transform member, int index)
    {
        var areas = new List<SkillAloneAttrGoodBase>();
        member.SceneObject.GetComponentsInChildren(areas, alsoInactive: true);
        return index < areas.Count ? areas[index].Transform : null;
    }

    private static void PlaceBall(Transform? ball, float x)
    {
        if (ball.Exists())
            ball.LocalPosition = ball.LocalPosition with { X = x };
    }
}
