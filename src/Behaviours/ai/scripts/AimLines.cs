/*
 * Draws one of two sets of four angles, shows a red line along each, and later fires shots along
 * the same angles. ShowLines loads the lines the first time and reuses them afterwards; Add
 * collects each one as its load calls back, and SetShown turns them. CreateBullets only hides the
 * lines, while ClearLines destroys them, so that the next ShowLines loads anew.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>Four red lines on the ground that show where shots will go: at random either along the room's sides or askew.</summary>
public sealed class AimLines(AIBase ai)
{
    private const int LineEffect = 10007031;
    private const float LineWidth = 0.5f;

    /// <summary>
    /// Both sets need the same length, because lines loaded for one are reused for the other and
    /// paired by index.
    /// </summary>
    private static readonly float[] straight = [0, 90, 180, 270], askew = [40, 140, 220, 320];

    private readonly List<BulletRedLineCtrl> lines = [];
    private float[] angles = straight;

    private EntityBase Owner => ai.m_Entity;

    private Transform Muzzle => Owner.m_Body?.LeftBullet ?? Owner.Transform;

    public void ShowLines()
    {
        angles = MathQel.RandomBool() ? straight : askew;
        if (lines.Count > 0)
        {
            SetShown(true);
            return;
        }

        if (LocalModelManager.Instance.Fx_fx.GetBeanById(LineEffect) is not { Path: { } path } row)
        {
            Game.Services.SdkManager.CrashReport(ai.ClassName, $"PlayEffect[{LineEffect}] is null.");
            return;
        }

        for (var i = 0; i < angles.Length; i++)
            Singletons.Get<Templates>().Load(path, line => Add(line, row));
    }

    /// <summary>Hides the lines, and fires a shot along each.</summary>
    public void CreateBullets([IdOf("Weapon_weapon")] int weapon)
    {
        SetShown(false);
        foreach (var angle in angles)
            GameLogic.Release.Bullet.CreateBullet(Owner, weapon, Muzzle.Position, angle);
    }

    public void ClearLines()
    {
        foreach (var line in lines)
            line.SceneObject.Destroy();
        lines.Clear();
    }

    private void Add(SceneObject lineObject, Fx_fx row)
    {
        // The owner may have died before the load called back; the object is then destroyed
        // instead of kept.
        if (!Owner.IsAlive() || lineObject.GetComponent<BulletRedLineCtrl>() is not { } aimLine)
        {
            lineObject.Destroy();
            return;
        }

        GameTools.SetParentNormal(lineObject, Muzzle);
        GameLogic.PlayEffectSound(row.SoundID, lineObject.Transform.Position);
        lines.Add(aimLine);
        // With four angles, the fourth line to arrive turns and shows them all together.
        if (lines.Count == angles.Length)
            SetShown(true);
    }

    private void SetShown(bool show)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SceneObject.SetActive(show);
            if (!show)
                continue;
            // In the askew set, the third line (i = 2) turns to 220 degrees.
            lines[i].Transform.Rotation = Angles.ToRotation(new(0, angles[i], 0));
            lines[i].UpdateLine(throughInsideWall: false, LineWidth);
            lines[i].PlayLineWidth();
        }
    }
}
