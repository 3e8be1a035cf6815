using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets that are knocked away: they fly back somewhere, get smaller and fade.</summary>
public partial class BulletBase
{
    private const string CatapultLabel = "BulletBase_Skill.Catapult";

    private Action<float>? onCatapult;
    private float catapult_alpha, catapult_scale;
    private Vector3 catapultDirection;

    /// <summary>Fades the bullet: told how much is left of it.</summary>
    protected Action<float>? meshAlphaAction { get; set; }

    protected void Catapult()
    {
        const float Speed = 6;
        if (meshAlphaAction is null)
            SdkManager.CrashReport(CatapultLabel, $"子弹ID:{BulletID} 弹飞效果 必须有meshAlphaAction");
        var back = Transform.EulerAngles.Y + GameRandom.Range(120f, 240f);
        catapultDirection = Utils.GetDirection(back) * Speed;
        (catapult_alpha, catapult_scale, bMoveEnable) = (1, 1, false);
        BoxEnable(false);
        EndCatapult();
        Updater.AddUpdate(CatapultLabel, onCatapult = OnCatapult);
    }

    private void OnCatapult(float delta)
    {
        if (!this.Exists())
        {
            EndCatapult();
            return;
        }

        Transform.Position += catapultDirection * delta;
        catapult_alpha -= 4 * delta;
        catapult_scale -= 0.6f * delta;
        Transform.LocalScale = new(catapult_scale);
        if (catapult_alpha < 0.4f)
        {
            catapult_alpha = 0;
            DeInit();
        }

        meshAlphaAction?.Invoke(catapult_alpha);
    }

    private void EndCatapult()
    {
        if (onCatapult is not null)
            Updater.RemoveUpdate(CatapultLabel, onCatapult);
        onCatapult = null;
    }
}
