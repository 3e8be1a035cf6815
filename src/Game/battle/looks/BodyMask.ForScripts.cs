/*
 * Returns effects to their pool, passes texture changes to the current shader if there is one, and
 * keeps a row of icons above the head. The icons are listed by skill id, and each change of that
 * list runs UpdateHeadTop, so places always follow from list order and count.
 */
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

public partial class BodyMask
{
    private const float IconAngle = 120;
    private const float IconRadius = 1.5f;
    private readonly List<(int Id, SceneObject Icon)> mHeadTopList = [];

    /// <summary>Gives the effects on the body back to their pool, as its own pool does when it takes the body.</summary>
    public void CacheEffect() => CacheNode(Transform);

    public void CacheNode(SceneObject? node) => CacheNode(node?.Transform);

    public void CacheNode(Transform? node)
    {
        if (node is not null)
            GameLogic.EffectCacheBelow(node);
    }

    public void ReturnToDefaultTexture() => mShaderBase?.ReturnToDefault();

    public void SetTexture(string value) => mShaderBase?.SetTexture(value, onLoaded: null);

    public void SetTarget(bool value)
    {
    }

    public void AddHeadTop(int skillaloneid, SceneObject o)
    {
        // One icon per id: a second object for the same id is neither listed nor attached.
        if (mHeadTopList.Exists(top => top.Id == skillaloneid))
            return;
        mHeadTopList.Add((skillaloneid, o));
        o.Transform.SetParent(HeadTopEffect);
        o.Transform.LocalRotation = Quaternion.Identity;
        o.Transform.LocalScale = Vector3.One;
        UpdateHeadTop();
    }

    public void RemoveHeadTop(int skillaloneid)
    {
        // Only the list entry goes; the icon object itself is not detached or released here.
        if (mHeadTopList.RemoveAll(top => top.Id == skillaloneid) > 0)
            UpdateHeadTop();
    }

    public Vector3 GetHeadPosition(int skillaloneid)
    {
        foreach (var (id, icon) in mHeadTopList)
            if (id == skillaloneid)
                return icon.Transform.Position;
        // An unknown id is reported, and the body's own position serves instead.
        SdkManager.CrashReport("BodyMask_HeadTop", $"GetHeadPosition[{skillaloneid}] dont have!");
        return Transform.Position;
    }

    /// <summary>Spreads the icons evenly about the front.</summary>
    public void UpdateHeadTop()
    {
        for (var i = 0; i < mHeadTopList.Count; i++)
        {
            // Centred on 0: one icon sits at 0, two at -60 and 60, three at -120, 0 and 120.
            var angle = (i - (mHeadTopList.Count - 1) * 0.5f) * IconAngle;
            mHeadTopList[i].Icon.Transform.LocalPosition = new(MathQel.Sin(angle) * IconRadius, 0, MathQel.Cos(angle) * IconRadius);
        }
    }
}
