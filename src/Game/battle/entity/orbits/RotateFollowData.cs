/*
 * Works out where each follower should stand on a circle that turns around the master. The updater
 * advances one shared angle, while Add and Remove number the followers by their order in the list.
 * GetPosition joins angle and number into a place, but moves nobody. Init must come first, and
 * DeInit ends the updates.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Summoned bodies that walk in a circle around their master.</summary>
/// <param name="charID">The character of the followers.</param>
public sealed class RotateFollowData(int charID)
{
    /// <summary>Speeds of turning are given in degrees for each frame, at this number of frames a second.</summary>
    private const float FramesPerSecond = 60;

    private readonly List<EntityBase> followers = [];
    private string updateKey = "";
    private EntityBase parent = null!;
    private float degreesPerFrame;
    private float radius;
    private float currentAngle;

    public void Init(EntityBase parent, float degreesPerFrame, float radius)
    {
        this.parent = parent;
        this.degreesPerFrame = degreesPerFrame;
        this.radius = radius;
        currentAngle = 0;
        updateKey = $"{parent.m_EntityData.CharID}.RotateFollowData";
        Updater.AddUpdate(updateKey, OnUpdate);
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
        // With 3 followers, an angle of 30 and index 2, this is 30 + 120 * 2 = 270 degrees. Max
        // keeps an empty circle from dividing by zero.
        var angle = currentAngle + 360f / Math.Max(1, followers.Count) * entity.GetRotateFollowIndex(charID);
        return parent.position + new Vector3(MathQel.Sin(angle), 0, MathQel.Cos(angle)) * radius;
    }

    public void DeInit() => Updater.RemoveUpdate(updateKey, OnUpdate);

    /// <summary>
    /// At 3 degrees a frame this is 180 degrees a second, a full turn in two seconds.
    /// </summary>
    private void OnUpdate(float delta) => currentAngle = (currentAngle + degreesPerFrame * FramesPerSecond * delta) % 360;

    private void UpdateEntities()
    {
        // Numbers everyone again from 0, so a follower that leaves makes no gap.
        for (var i = 0; i < followers.Count; i++)
            followers[i].SetRotateFollowIndex(charID, i);
    }
}
