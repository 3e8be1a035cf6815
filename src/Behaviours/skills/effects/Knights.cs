/*
 * Raises rows of knights ahead of the fighter and lets a second skill profit while such rows
 * stand. SkillAlone1021032 answers a hit, measures the free way ahead, places the knights and
 * stores their common shield under a key that each of them receives. It raises one event on
 * GameLogic.Self when a row comes and another when its time is over. SkillAlone1021034 listens for
 * these on its own fighter, counts the rows and applies or undoes one blessing per row.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Hits may raise a row of small knights across the line of fire. They share one shield, which is kept on the hero.</summary>
public sealed class SkillAlone1021032() : LuckyEffect(When.PlainBulletHit)
{
    private const int KnightBody = 1838;
    private const float Gap = 2, WallMargin = 0.5f;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("ratio"), GetFloat("braverAttackPecent"));

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => hit.real_hit < 0;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        RayCastManager.CastMinDistance(m_Entity.position, Heading, fly: true, out var wallDistance);
        var distance = GetFloat("createDis", 3);
        // With a wall at 2 and a wanted distance of 3 the row stands at 1.5. A wall at 0.3 gives
        // 0.3, since taking off the margin there would put the row behind the fighter.
        if (wallDistance < distance)
            distance = wallDistance > WallMargin ? wallDistance - WallMargin : wallDistance;
        Introduce();
        CreateShieldWall(m_Entity.position + Utils.GetDirection(Heading) * distance, GetInt("barverNum", 5));
    }

    private void CreateShieldWall(Vector3 middle, int count)
    {
        if (count < 1)
            return;
        var facing = Heading;
        var side = Utils.GetDirection(Heading - 90);
        var seconds = GetFloat("holdTime", 10);
        var key = Updater.AliveTime.ToString(System.Globalization.CultureInfo.InvariantCulture);
        // The shield is stored under this longer key, but the knights get the bare key. The
        // delayed removal must use the same text as the two calls that store it.
        var shieldKey = $"ShieldKey{key}";
        var shield = (long)(GetFloat("shieldVaulePecent") * GameLogic.GetHeroHpBase());
        GameLogic.SetEntityDataArgs("ShieldValue", shieldKey, shield, replace: true);
        GameLogic.SetEntityDataArgs("ShieldValueMax", shieldKey, shield, replace: true);
        for (var i = 0; i < count; i++)
        {
            // Centres the row: five knights get the offsets 4, 2, 0, -2 and -4, two get 1 and -1.
            var position = middle + side * (((count - 1) / 2f - i) * Gap);
            m_Entity.CreatePartBody(KnightBody, position, seconds, GameLogic.GetHeroAttackBase(Strength), skillLevel: 1, knight =>
            {
                knight.m_AttackCtrl?.RotateHero(facing);
                GameLogic.SetEntityDataArgs(knight, "InitFaceAngle", "InitFaceAngle", facing, replace: false);
                GameLogic.SetEntityDataArgs(knight, "ShieldKey", "ShieldKey", key, replace: true);
            });
        }

        NotifyOfWall(isStanding: true);
        // This must happen even if the fighter loses the skill meanwhile.
        GameLogic.SequenceDelayCall(seconds, () =>
        {
            GameLogic.RemoveEntityDataArgs("ShieldValue", shieldKey);
            GameLogic.RemoveEntityDataArgs("ShieldValueMax", shieldKey);
            NotifyOfWall(isStanding: false);
        });
    }

    /// <summary>Tells other skills that a wall of knights has come or gone.</summary>
    private static void NotifyOfWall(bool isStanding) =>
        GameLogic.Self?.OnSkillEventAction?.Invoke([SkillAlone1021034.WallEvent, isStanding ? 1 : 0]);
}

/// <summary>Changes an attribute for each wall of knights that stands.</summary>
public sealed class SkillAlone1021034 : SkillAloneBase
{
    /// <summary>The event of a wall that has come or gone: its argument is 1 or 0.</summary>
    public const int WallEvent = 1021034;

    private const int BlessEffect = 3500210;

    private int blessingCount;

    protected override void OnInstall()
    {
        Publish("isLearn", 1);
        AtEnd(() =>
        {
            // Bless lowers the count, which ends the loop.
            while (blessingCount > 0)
                Bless(-1);
        });
        On(fighter => ref fighter.OnSkillEventAction, eventArgs =>
        {
            if (eventArgs is not [WallEvent, int stands, ..])
                return;
            // A row raised before this skill was installed may end without having been counted,
            // hence the guard against a negative count.
            if (stands == 1)
                Bless(1);
            else if (blessingCount > 0)
                Bless(-1);
        });
    }

    private void Bless(int sign)
    {
        // Counted first, because the new value decides whether the effect appears or goes.
        blessingCount += sign;
        GameLogic.ModifyAttributes(m_Entity, GetStr("blessAtt"), undo: sign < 0, force: sign < 0);
        if (blessingCount == 0)
            RemoveEffect();
        else if (effect is null)
            ShowLastingEffect(BlessEffect);
    }
}
