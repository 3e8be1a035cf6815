/*
 * Builds and tears down all that circles a fighter. A ring is made when its first member is added,
 * turns by itself through the updater, and ignores removals while it does not exist. Followers are
 * grouped into one circle for each character, and they ask this fighter for their place instead of
 * being moved by it. Dragon marks are held twice, in their own list for counting and in a ring for
 * turning, so both must change together. DeInitRotations ends the updates and empties the rings
 * and circles.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>What circles around a fighter: rings of orbs, shields and swords, and followers that walk around it.</summary>
public abstract partial class EntityBase
{
    /// <summary>The buff whose stacks circle around the fighter as marks.</summary>
    internal const int DragonMarkBuff = 9051;

    private const int DragonMarkEffect = 3500189;
    private const int DragonMarkEndEffect = 3500193;

    /// <summary>
    /// Keyed by the CharID of the followers, so two kinds of followers turn in separate circles.
    /// </summary>
    private readonly Dictionary<int, RotateFollowData> followCircles = [];
    /// <summary>
    /// Belongs to the fighter as a follower: its own place in the circle of its master, keyed by
    /// the CharID given to that circle.
    /// </summary>
    private readonly Dictionary<int, int> followIndexes = [];
    /// <summary>
    /// Holds only marks that have finished loading; a mark enters in the callback of PlayEffect.
    /// </summary>
    private readonly List<SceneObject> dragonMarks = [];
    private RotateBallClass? rotateAttribute, rotateSword, rotateAzureDragonMarks;
    private RotateClass? rotateShield, rotateCommon, motionlessObjs;

    /// <summary>
    /// Builds a new array from the fields at each call, with null for a ring that is not made yet.
    /// Changing the array would not change the fields.
    /// </summary>
    private RotateClass?[] Rings => [rotateAttribute, rotateSword, rotateAzureDragonMarks, rotateShield, rotateCommon, motionlessObjs];

    /// <summary>
    /// The spread is 180 because each member carries two balls on opposite sides. Two members stand
    /// at 0 and 90 degrees, so their four balls lie at 0, 90, 180 and 270.
    /// </summary>
    public void AddNewRotateAttribute(SceneObject member) =>
        GetOrAddBallRing(ref rotateAttribute, "RotateAttribute", degreesPerFrame: -3, spread: 180, radius: 3.5f)
            .AddNewRotateAttribute(member.Transform);

    public void RemoveRotateAttribute(SceneObject member) => rotateAttribute?.Remove(member.Transform);

    /// <summary>
    /// Without a ring this does nothing, and a ring made later starts with the values in
    /// AddNewRotateAttribute.
    /// </summary>
    public void SetAttributeRotate(float rotate, float allAngle) => rotateAttribute?.SetRotate(rotate, allAngle);

    public void AddNewRotateShield(SceneObject member) =>
        GetOrAddRing(ref rotateShield, "RotateShield", degreesPerFrame: 1).AddNewRotateAttribute(member.Transform);

    public void RemoveRotateShield(SceneObject member) => rotateShield?.Remove(member.Transform);

    public void RemoveMotionlessObj(SceneObject member) => motionlessObjs?.Remove(member.Transform);

    public void AddNewRotateSword(SceneObject member) =>
        GetOrAddBallRing(ref rotateSword, "RotateSword", degreesPerFrame: 4, spread: 180, radius: 0.3f)
            .AddNewRotateAttribute(member.Transform);

    public void RemoveRotateSword(SceneObject member) => rotateSword?.Remove(member.Transform);

    public void AddNewAzureDragonMark(SceneObject member) =>
        GetOrAddBallRing(ref rotateAzureDragonMarks, "RotateAzureDragonMarks", degreesPerFrame: 4, spread: 300, radius: 2)
            .AddNewRotateAttribute(member.Transform);

    public void RemoveAzureDragonMark(SceneObject member) => rotateAzureDragonMarks?.Remove(member.Transform);

    /// <summary>
    /// Reaches only the rings that exist now; follower circles are not touched.
    /// </summary>
    public void SetRotateActive(bool value)
    {
        foreach (var ring in Rings)
            ring?.SetActive(value);
    }

    /// <summary>Shows as many marks as the fighter has stacks of their buff.</summary>
    public void UpdateAzureDragonMarkEffect()
    {
        var wantedCount = GetBuffCount(DragonMarkBuff);
        // Goes from the end because RemoveDragonMark shortens the list. With 3 marks and 1 wanted,
        // it removes those at index 2 and 1.
        for (var i = dragonMarks.Count - 1; i >= wantedCount; i--)
            RemoveDragonMark(dragonMarks[i]);
        // The number is taken once, before the loop, so marks that the callbacks add meanwhile do
        // not cut the loop short.
        for (var missing = wantedCount - dragonMarks.Count; missing > 0; missing--)
            PlayEffect(DragonMarkEffect, onLoaded: mark =>
            {
                if (mark is null)
                    return;
                dragonMarks.Add(mark);
                AddNewAzureDragonMark(mark);
            });
    }

    /// <summary>Takes a follower into the circle of its kind.</summary>
    public void AddRotateFollow(EntityBase follower)
    {
        // The follower must have its m_Data by now; without it this throws, whereas removing such
        // a follower does nothing.
        var characterID = follower.m_Data!.CharID;
        if (!followCircles.TryGetValue(characterID, out var circle))
        {
            // Init starts the turning, so it runs once for each circle. The circle stays when its
            // last follower leaves and is used again for the next one.
            followCircles[characterID] = circle = new(characterID);
            circle.Init(this, degreesPerFrame: 3, radius: 3);
        }

        circle.Add(follower);
    }

    public void RemoveRotateFollow(EntityBase follower)
    {
        if (follower.m_Data is { } row && followCircles.TryGetValue(row.CharID, out var circle))
            circle.Remove(follower);
    }

    /// <summary>The position on its circle that a follower should have now.</summary>
    public Vector3 GetRotateFollowPosition(EntityBase follower) =>
        follower.m_Data is { } row && followCircles.TryGetValue(row.CharID, out var circle) ? circle.GetPosition(follower) : position;

    public void SetRotateFollowIndex(int key, int index) => followIndexes[key] = index;

    public int GetRotateFollowIndex(int key) => followIndexes.GetValueOrDefault(key);

    /// <summary>Removes a mark, and shows its end where it was.</summary>
    private void RemoveDragonMark(SceneObject mark)
    {
        // Read before the mark is given away, since the end effect may load later. The mark itself
        // sits in the middle of the ring and its balls are moved outwards, so the first child is
        // preferred.
        var position = mark.Transform.ChildCount > 0 ? mark.Transform.GetChild(0).Position : mark.Transform.Position;
        PlayEffect(DragonMarkEndEffect, onLoaded: endEffect =>
        {
            if (endEffect is not null)
                endEffect.Transform.Position = position;
        });
        dragonMarks.Remove(mark);
        // Leaving the ring also spreads the other marks anew, if more than one is left.
        RemoveAzureDragonMark(mark);
        EffectCache(mark);
    }

    private void ClearAzureDragonMarks()
    {
        foreach (var mark in dragonMarks)
            EffectCache(mark);
        dragonMarks.Clear();
    }

    /// <summary>Removes everything that circles around the fighter.</summary>
    private void DeInitRotations()
    {
        foreach (var ring in Rings)
        {
            // The update is taken off before its object is destroyed.
            ring?.DeInit();
            ring?.RotateAttribute?.Destroy();
        }

        // Rings gave only a copy, so each field is cleared here; the next member then gets a new
        // ring.
        rotateAttribute = null;
        rotateSword = null;
        rotateAzureDragonMarks = null;
        rotateShield = null;
        rotateCommon = null;
        motionlessObjs = null;
        foreach (var circle in followCircles.Values)
            circle.DeInit();
        followCircles.Clear();
        followIndexes.Clear();
    }

    /// <summary>A ring of single things, spread all around. It is made when it is first needed.</summary>
    private RotateClass GetOrAddRing(ref RotateClass? ring, string name, float degreesPerFrame)
    {
        if (ring is null)
        {
            ring = new();
            ring.Init(this, name, degreesPerFrame, spread: 360);
        }

        return ring;
    }

    /// <summary>A ring whose members have two balls each; it is made when it is first needed.</summary>
    private RotateBallClass GetOrAddBallRing(ref RotateBallClass? ring, string name, float degreesPerFrame, float spread, float radius)
    {
        if (ring is null)
        {
            ring = new();
            ring.Init(this, name, degreesPerFrame, spread);
            // Must be set before the first member comes, because adding a member places its balls
            // at this radius.
            ring.SetRadius(radius);
        }

        return ring;
    }
}
