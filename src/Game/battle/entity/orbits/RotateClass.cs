using System.Numerics;
using Game.Core;
using Qel.Util;

namespace Game.Battle;

/// <summary>A ring of things that turns around a fighter.</summary>
public class RotateClass
{
    /// <summary>Turning is written in degrees for a sixtieth of a second.</summary>
    private const float FramesPerSecond = 60;

    private string label = "";
    private float rotate;
    private float spread;

    public SceneObject? RotateAttribute { get; private set; }

    public List<Transform> mRotateAttrList { get; } = [];

    /// <param name="spread">The degrees over which the members are spread.</param>
    public void Init(EntityBase? parent, string name, float rotate, float spread)
    {
        if (!parent.Exists())
            return;
        SetRotate(rotate, spread);
        RotateAttribute = new(name, parent.SceneObject);
        label = $"{parent.m_EntityData.CharID}.RotateClass";
        Updater.AddUpdate(label, OnRotateAttributeUpdate);
    }

    /// <summary>Members keep their places until the next one comes or goes.</summary>
    public void SetRotate(float rotate, float spread) => (this.rotate, this.spread) = (rotate, spread);

    public void AddNewRotateAttribute(Transform o)
    {
        if (RotateAttribute is null || mRotateAttrList.Contains(o))
            return;
        mRotateAttrList.Add(o);
        o.SetParent(RotateAttribute.Transform, keepWorldPlace: false);
        o.LocalPosition = Vector3.Zero;
        o.LocalScale = Vector3.One;
        RotateAttributeUpdatePosition();
    }

    /// <summary>A single member that is left stays where it is.</summary>
    public void Remove(Transform? o)
    {
        if (o is not null && mRotateAttrList.Remove(o) && mRotateAttrList.Count > 1)
            RotateAttributeUpdatePosition();
    }

    public void SetActive(bool active) => RotateAttribute.SetActiveSelf(active);

    public void DeInit() => Updater.RemoveUpdate(label, OnRotateAttributeUpdate);

    protected virtual void OnAddorMove()
    {
    }

    private void OnRotateAttributeUpdate(float delta)
    {
        if (!RotateAttribute.Exists())
            return;
        var angle = rotate * FramesPerSecond * delta * Angles.ToRadians;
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

    protected override void OnAddorMove()
    {
        foreach (var member in mRotateAttrList)
        {
            if (!member.Exists())
                continue;
            Move(GetOne(member, 0), radius);
            Move(GetOne(member, 1), -radius);
        }
    }

    /// <summary>The ball of that number: the child named by it, else the skill's own object.</summary>
    public Transform? GetOne(Transform member, int index)
    {
        if (!ballsOfMembers.TryGetValue(member, out var balls))
            ballsOfMembers[member] = balls = [];
        if (balls.Count < index + 1)
            balls.Add(member.SceneObject.Find(index.ToString())?.Transform ?? FindArea(member, index));
        return index < balls.Count ? balls[index] : null;
    }

    private static Transform? FindArea(Transform member, int index)
    {
        var areas = new List<SkillAloneAttrGoodBase>();
        member.SceneObject.GetComponentsInChildren(areas, alsoInactive: true);
        return index < areas.Count ? areas[index].Transform : null;
    }

    private static void Move(Transform? ball, float x)
    {
        if (ball.Exists())
            ball.LocalPosition = ball.LocalPosition with { X = x };
    }
}
