using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>A series of strikes that go round the four quarters of the room. Before each strike a warning flies to its place.</summary>
public static class ThunderContinueMgr
{
    private const int WarningEffect = 10007032;
    private const float StrikeDelay = 1.4f;
    private const float MinDistance = 2;
    private const int MaxDraws = 20;

    public sealed class ThunderContinueData
    {
        public EntityBase entity = null!; // the attacker
        [IdOf("Weapon_weapon")] public int bulletid;
        public int count;
        public float delay; // seconds between two strikes, and of each warning's flight
        public float prev_scale = 1;
    }

    /// <summary>A running series, which can be ended early.</summary>
    public sealed class ThunderContinueReceive
    {
        internal List<Sequence> seqs { get; } = [];

        internal List<OwnEffect> prev_effects { get; } = [];

        /// <summary>Ends the series. Strikes that are already falling still hit.</summary>
        public void Deinit()
        {
            foreach (var seq in seqs)
                seq.Kill();
            foreach (var effect in prev_effects)
                effect.End();
            seqs.Clear();
            prev_effects.Clear();
        }
    }

    public static ThunderContinueReceive GetThunderContinue(ThunderContinueData data)
    {
        var series = new ThunderContinueReceive();
        for (var i = 0; i < data.count; i++)
        {
            var quarter = i % 4;
            var target = Vector3.Zero;
            series.seqs.Add(Tweens.New().Wait(data.delay * i)
                .Call(() => ShowWarning(data, series, target = DrawTarget(data.entity, quarter)))
                .Wait(StrikeDelay)
                .Call(() => GameLogic.Release.Bullet.CreateBullet(data.entity, data.bulletid, target, angle: 0)));
        }

        return series;
    }

    /// <summary>Draws where a strike falls: not right beside the attacker, if there is room elsewhere.</summary>
    private static Vector3 DrawTarget(EntityBase attacker, int quarter)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var position = map.RandomPosition(quarter);
        for (var i = 0; i < MaxDraws && Vector3.Distance(position, attacker.position) < MinDistance; i++)
            position = map.RandomPosition(quarter);
        return position;
    }

    private static void ShowWarning(ThunderContinueData data, ThunderContinueReceive series, Vector3 target)
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(WarningEffect) is not { Path: { } path } row)
        {
            SdkManager.CrashReport(nameof(ThunderContinueMgr), $"PlayEffect[{WarningEffect}] is null.");
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            var startPosition = data.entity.position;
            effect.Transform.Position = startPosition;
            effect.Transform.LocalScale = new(data.prev_scale);
            series.prev_effects.Add(new() { Shown = effect });
            GameLogic.EffectCache(effect, StrikeDelay);
            series.seqs.Add(Tweens.New()
                .Change(data.delay, progress => effect.Transform.Position = Vector3.Lerp(startPosition, target, progress)));
            GameLogic.PlayEffectSound(row.SoundID, startPosition, effect);
        });
    }
}
