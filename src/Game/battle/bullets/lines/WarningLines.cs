using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Red lines that grow out of a monster before it shoots.</summary>
public sealed class BulletRedLineCtrls
{
    private const string Label = "Weapon1066";
    private const string LineTemplate = "Game/Bullet/Bullet1066_RedLine";
    private const float GrowSeconds = 0.5f;
    private const float Width = 1;

    private readonly List<(BulletRedLineCtrl Line, float Length)> lines = [];
    private readonly Action<float> update;
    private float time;

    public BulletRedLineCtrls() => update = OnUpdate;

    /// <param name="angles">The heading of each line in degrees, from where the monster looks.</param>
    public void Init(EntityBase entity, int count, float[] angles)
    {
        Deinit();
        time = 0;
        var body = entity.m_Body?.Transform ?? entity.Transform;
        for (var i = 0; i < count; i++)
        {
            var line = Singletons.Get<Templates>().Make(LineTemplate);
            GameTools.SetParentNormal(line.Transform, body);
            line.Transform.LocalEulerAngles = new(0, angles[i], 0);
            var control = line.GetOrAddComponent<BulletRedLineCtrl>();
            control.SetLine(isLast: true, length: 0);
            lines.Add((control, WarningLines.DistanceToWall(body.Position, line.Transform.EulerAngles.Y, throughInsideWall: false, Width)));
        }

        Updater.AddUpdate(Label, update);
    }

    public void Deinit()
    {
        Updater.RemoveUpdate(Label, update);
        foreach (var (line, _) in lines)
            if (line.Exists())
                line.SceneObject.Destroy();
        lines.Clear();
    }

    private void OnUpdate(float delta)
    {
        time = Math.Min(time + delta, GrowSeconds);
        foreach (var (line, length) in lines)
            if (line.Exists())
                line.SetLine(isLast: true, length * time / GrowSeconds);
    }
}

/// <summary>What all lines that warn of shots need.</summary>
internal static class WarningLines
{
    /// <summary>How far a shot of some width flies until one of its edges meets a wall.</summary>
    public static float DistanceToWall(Vector3 from, float angle, bool throughInsideWall, float width)
    {
        var sideOffset = Utils.GetDirection(angle + 90) * (width / 2);
        RayCastManager.CastMinDistance(from + sideOffset, angle, throughInsideWall, out var right);
        RayCastManager.CastMinDistance(from - sideOffset, angle, throughInsideWall, out var left);
        return Math.Min(right, left);
    }
}
