/*
 * Replaces a bullet's normal flight with a short tumble away, after which the bullet is put away.
 * Catapult stops movement and hits and registers OnCatapult with Updater, which then moves,
 * shrinks and fades the bullet by the time passed. DeInit leads to EndCatapult, which removes that
 * registration.
 */
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets that are knocked away: they fly back, shrink and fade.</summary>
public partial class BulletBase
{
    private const string CatapultLabel = "BulletBase_Skill.Catapult";

    /// <summary>
    /// Keeps the registered delegate for its removal; null while no knock-back runs.
    /// </summary>
    private Action<float>? onCatapult;
    private float catapultAlpha;
    private float catapultScale;
    private Vector3 catapultDirection;

    /// <summary>Called to fade the bullet, with its opacity from 1 to 0.</summary>
    protected Action<float>? meshAlphaAction { get; set; }

    /// <summary>Knocks the bullet back, roughly to where it came from.</summary>
    protected void Catapult()
    {
        const float Speed = 6;
        if (meshAlphaAction is null)
            SdkManager.CrashReport(CatapultLabel, $"子弹ID:{BulletID} 弹飞效果 必须有meshAlphaAction");
        // Drops a knock-back that is still running, so that two never move the bullet together.
        EndCatapult();
        // A heading of 90 gives 210 to 330, within 60 degrees of straight back.
        var angle = Transform.EulerAngles.Y + GameRandom.Range(120f, 240f);
        catapultDirection = Utils.GetDirection(angle) * Speed;
        catapultAlpha = 1;
        catapultScale = 1;
        bMoveEnable = false;
        BoxEnable(false);
        onCatapult = OnCatapult;
        Updater.AddUpdate(CatapultLabel, onCatapult);
    }

    private void OnCatapult(float delta)
    {
        const float FadePerSecond = 4;
        const float ShrinkPerSecond = 0.6f;
        const float LeastAlpha = 0.4f;
        if (!this.Exists())
        {
            EndCatapult();
            return;
        }

        Transform.Position += catapultDirection * delta;
        catapultAlpha -= FadePerSecond * delta;
        catapultScale -= ShrinkPerSecond * delta;
        Transform.LocalScale = new(catapultScale);
        // Reached after about 0.15 seconds, at a scale near 0.91 and 0.9 units away. Opacity then
        // jumps to 0, which the call below still passes on after DeInit.
        if (catapultAlpha < LeastAlpha)
        {
            catapultAlpha = 0;
            DeInit();
        }

        meshAlphaAction?.Invoke(catapultAlpha);
    }

    private void EndCatapult()
    {
        if (onCatapult is not null)
            Updater.RemoveUpdate(CatapultLabel, onCatapult);
        onCatapult = null;
        catapultScale = 0;
        catapultDirection = default;
    }
}
