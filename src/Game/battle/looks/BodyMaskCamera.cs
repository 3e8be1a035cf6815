/*
 * Tells a body whether its position falls inside the screen, by projecting it to screen
 * coordinates with the edges counted as inside. The constructor registers OnUpdate with the
 * Updater, except for the player's own entity, and DeInit removes it by the same key and callback.
 */
using Com.Manager;
using Qel.Util;

namespace Game.Battle;

/// <summary>Checks ten times a second whether a body is on the screen, because the hero aims only at what the player sees.</summary>
public class BodyMaskCamera
{
    private const float SecondsBetweenChecks = 0.1f;

    private readonly EntityBase entity;
    private readonly string updateKey;
    private float lastCheckTime;

    public BodyMaskCamera(EntityBase entity)
    {
        this.entity = entity;
        updateKey = $"{entity.m_EntityData.CharID}.BodyMaskCamera";
        if (!entity.IsSelf)
            Updater.AddUpdate(updateKey, OnUpdate);
    }

    public virtual float Width => GameLogic.Width;

    public virtual float Height => GameLogic.Height;

    public void DeInit() => Updater.RemoveUpdate(updateKey, OnUpdate);

    public void OnUpdate(float delta)
    {
        // These exits leave lastCheckTime as it is, so a body that appears after a longer gap is
        // checked at once.
        if (entity.m_Body is not { } body || GameLogic.Release.Game.RoomState != RoomState.Runing
            || Updater.AliveTime - lastCheckTime <= SecondsBetweenChecks)
            return;
        var point = Utils.World2Screen(body.Transform.Position);
        body.SetIsVislble(point.X >= 0 && point.X <= Width && point.Y >= 0 && point.Y <= Height);
        lastCheckTime = Updater.AliveTime;
    }
}
