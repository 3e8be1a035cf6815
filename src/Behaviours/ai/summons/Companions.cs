using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A rival who hunts beside the hero as long as the room is not won: a shot now and then, and every eight seconds a strike at many.
/// </summary>
/// <param name="shotWeapon">The weapon of its shots, if its row names none.</param>
/// <param name="strikeWeapon">The weapon of its strike, if its row names none.</param>
public class AI1828(int shotWeapon = 1269, int strikeWeapon = 1270) : WordedScript
{
    private const int StrikePauseSeconds = 8;
    private const int OneRoomWaitMs = 5000, ManyRoomsWaitMs = 1000;

    private bool isFirst = true;
    private float lastStrikeTime;

    protected override void OnInit()
    {
        bReRandom = true;
        if (isFirst)
        {
            var hasManyRooms = GameLogic.Release.MapCreatorCtrl.SeasonRoomType == MapCreator.ManyRooms;
            Add(Say.Wait(hasManyRooms ? ManyRoomsWaitMs : OneRoomWaitMs));
        }

        isFirst = false;
        MoveToRan(minMs: 1000, maxMs: -1);
        StartAttack();
    }

    protected virtual void MoveToRan(int minMs, int maxMs) =>
        AddAction(new ActionSequence(Say.Wander(minMs, maxMs)) { ConditionBase = GetCondition });

    protected virtual void StartAttack()
    {
        var now = Updater.AliveTime;
        if (lastStrikeTime == 0)
            lastStrikeTime = now;
        var isStrikeDue = now - lastStrikeTime > StrikePauseSeconds;
        if (isStrikeDue)
            lastStrikeTime = now;
        AddAction(new ActionSequence([Say.SpecialAttack(GetTagWeapon()),
            Say.Wander(500), .. Say.If(isStrikeDue, Say.SpecialAttack(GetAreaWeapon()))])
        {
            ConditionBase = GetCondition,
        });
        Add(Say.If(isStrikeDue, Say.Wait(StrikePauseSeconds * 1000)));
    }

    protected virtual int GetTagWeapon() => Say.Weapon(0, shotWeapon);

    protected virtual int GetAreaWeapon() => Say.Weapon(1, strikeWeapon);

    /// <summary>Whether there is still somebody to fight.</summary>
    private bool GetCondition() => GameLogic.Release.Mode?.RoomGenerate?.CanOpenDoor() != true;
}

public sealed class AI1831() : AI1828(shotWeapon: 1271, strikeWeapon: 1272);
public sealed class AI1832() : AI1828(shotWeapon: 1273, strikeWeapon: 1274);

/// <summary>Shoots from where it stands when it sees its target; else it comes nearer.</summary>
public sealed class AI1834() : Script(s => s.HasTarget ? Fight(s) : [s.Roam(300, 500)], rerolls: true)
{
    private const float ShotRange = 10.5f;

    private static ActionBase[] Fight(Words s) => [.. s.If(!s.CanSeeTarget(ShotRange), s.Approach(10)), s.Attack()];
}

/// <summary>
/// Runs at enemies, and bursts when it dies, if the hero has learned that; then it may also leave honey. It strengthens a pet of the hero
/// as long as it lives; several of them strengthen the pet only up to a limit.
/// </summary>
public class AI1826 : WordedScript
{
    private const int Pet = 1040144;
    private const int PuffEffect = 3500069;
    private const int HoneyEffect = 3500171, HoneyBuff = 9044;
    private const float StingPauseSeconds = 0.2f;
    private const string BusyHiveSkill = "SkillAlone9000523", HoneyTrapsSkill = "SkillAlone9004060";
    private const string HoneyEyesSkill = "SkillAlone9004059";
    private const string BuzzingSkill = "SkillAlone9004061";
    private const string WorkerBeesSkill = "SkillAlone9000522";

    private readonly List<(string Skill, string Attribute, float Value)> givenAttributes = [];

    protected override void OnInitOnce()
    {
        GameLogic.PlayEffectOf(m_Entity, PuffEffect, m_Entity.position);
        StrengthenPet(HoneyEyesSkill, "Attack%");
        StrengthenPet(BuzzingSkill, "AttackSpeed%");
    }

    protected override void OnInit()
    {
        bReRandom = true;
        if (m_Entity.m_HatredTarget is not { } target)
        {
            Add(Say.Flee(300, 500));
            return;
        }

        var reach = target.GetCollidersSize() + m_Entity.GetCollidersSize() + 0.1f;
        Add([.. Say.If(System.Numerics.Vector3.Distance(target.position, m_Entity.position) > reach, Say.Approach(reach)), Say.Attack()]);
    }

    protected override void OnAIDeInit()
    {
        Explode();
        foreach (var (skill, attribute, value) in givenAttributes)
        {
            GameLogic.ModifyAttributes(GameLogic.Self?.m_EntityData.GetBaby(Pet), $"{attribute} + {value}", undo: true, force: true);
            GameLogic.SetEntityDataArgs(skill, "addPecent", -value, replace: false);
        }

        givenAttributes.Clear();
    }

    /// <summary>Strengthens the pet by what a skill says, as far as its limit for all givers allows.</summary>
    private void StrengthenPet(string skill, string attribute)
    {
        var bonusLeft = GameLogic.GetEntityDataArgs<float>(skill, "maxPecent") - GameLogic.GetEntityDataArgs<float>(skill, "addPecent");
        var value = Math.Min(GameLogic.GetEntityDataArgs<float>(skill, "morePecent"), bonusLeft);
        if (value <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return;
        GameLogic.ModifyAttributes(pet, $"{attribute} + {value}", undo: false, force: false);
        GameLogic.SetEntityDataArgs(skill, "addPecent", value, replace: false);
        givenAttributes.Add((skill, attribute, value));
    }

    private void Explode()
    {
        var effectID = GameLogic.GetEntityDataArgs<int>(BusyHiveSkill, "effectid");
        var hitRatio = GameLogic.GetEntityDataArgs<float>(BusyHiveSkill, "hitratio");
        if (effectID == 0 || hitRatio <= 0)
        {
            GameLogic.PlayEffectOf(m_Entity, PuffEffect, m_Entity.position);
            return;
        }

        var blast = GameLogic.PlaceArea(effectID, m_Entity.position, GameLogic.Self, hitRatio);
        blast?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        var blastSize = GameLogic.GetEntityDataArgs<float>(WorkerBeesSkill, "exploreSize");
        if (blastSize > 0)
            blast?.SetSize(blastSize);
        if (GameLogic.GetEntityDataArgs<float>(HoneyTrapsSkill, "hitRatio") > 0)
            LeaveHoney();
    }

    /// <summary>Leaves a patch that hurts who stands in it, as the hero's steps do with the same skill.</summary>
    private void LeaveHoney()
    {
        var honey = GameLogic.PlaceArea(HoneyEffect, m_Entity.position, GameLogic.Self, attackRatio: 1, HoneyBuff,
            width: GameLogic.GetEntityDataArgs<float>(HoneyTrapsSkill, "size"),
            seconds: GameLogic.GetEntityDataArgs<float>(HoneyTrapsSkill, "time"));
        honey?.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        honey?.SetHitTime(StingPauseSeconds, firstHit: false);
    }
}

public sealed class AI1827 : AI1826;
