using System.Numerics;

namespace Game.Battle;

/// <summary>Fills the room with zones that burst after three seconds, or swings its arms, and comes near for one more blow.</summary>
public sealed class AI5039 : WordedScript
{
    private const int allcount = 9, warnid = 3500056, effectid = 3500051, exportid = 3500052, buffid = 1065;
    private const float time = 3, scale = 3, hitratio = 1;

    /// <summary>Only the latest set of zones bursts.</summary>
    private int latest;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInit()
    {
        bReRandom = true;
        Add([
            Say.Wander(2000),
            .. Say.Drawn(
                2,
                OnAttack,
                () => [Say.Event(AnimationCtrlBase.Skill), Say.Pace(0, -0.6f, Say.Ahead())],
                () => [Say.Event(AnimationCtrlBase.Skill), .. Say.Times(5, () => Say.Attack(Say.Weapon(1, 5110)))],
                () => [Say.Attack(Say.Weapon(3, 3039))]),
            Say.Wait(500, 1200), Say.Approach(7), Say.Attack(Say.Weapon(3, 8076)),
        ]);
    }

    /// <summary>They come at once, while it still walks.</summary>
    private ActionBasic.ActionBase[] OnAttack()
    {
        latest++;
        for (var i = 0; i < allcount; i++)
            InstallEffect(latest);
        return [];
    }

    /// <summary>It belongs to the room: it bursts also when the boss has fallen, and the fight is won.</summary>
    private void InstallEffect(int set)
    {
        Map.RandomItemSides(m_Entity, 5, 20, out var x, out var z, autoAddRange: true);
        var position = new Vector3(x, 1, z);
        var hit = GameLogic.GetEntityBeforehit(m_Entity, hitratio);
        var rim = Mark(warnid, scale);
        var closing = Mark(warnid, 0);
        var fill = Mark(effectid, 0);
        Tweens.New().Change(time, part =>
        {
            closing.Shown?.Transform.LocalScale = new(scale * part);
            fill.Shown?.Transform.LocalScale = new(scale * part);
        }, Ease.Linear).Call(() =>
        {
            if (rim.Shown is null)
                return; // The hero has left.
            rim.End();
            closing.End();
            fill.End();
            if (set == latest)
                Blast(position, hit);
        });

        OwnEffect Mark([IdOf("Fx_fx")] int effect, float size)
        {
            var mark = new OwnEffect();
            mark.ShowInRoom(GameLogic.PlayEffect(effect, position));
            mark.Shown?.Transform.LocalScale = new(size);
            return mark;
        }
    }

    private void Blast(Vector3 position, long hit)
    {
        if (GameLogic.PlaceArea(exportid, position, m_Entity, hitratio, buffid, scale) is not { } area)
            return;
        area.SetEntityBeforehit(-hit, false);
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
