/*
 * Fires bullets at enemies from two spirits, both children of one effect. A spirit shoots only
 * while its object is active, and the room's number decides which one is. Fire shoots at a fixed
 * interval, while wood sets a new timer for each shot because deaths shorten its pause. The two
 * upgrades register with the main skill when learned and withdraw when forgotten; the main skill
 * also looks them up on install, so one learned earlier counts too.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Two spirits accompany the hero, in turn from room to room. The spirit of fire prefers enemies that the spirit of wood has marked.
/// </summary>
public sealed class SkillAlone1021041 : SkillShots
{
    private const int WoodMark = 1021052, OtherMark = 6013;
    private const float Range = 100;

    private SceneObject? fireSpirit, woodSpirit;
    private SkillAlone1021043? proudOfYou;
    private bool areBothOut;
    private int deathCount, shotsSinceSeed;

    /// <summary>Seconds between two shots of the spirit of wood, which each death makes faster.</summary>
    private float WoodPauseSeconds => GetFloat("attackTime2", 1.5f) / (1 + (proudOfYou?.AttackSpeed ?? 0) * deathCount);

    public void OnLearnSkill4(SkillAlone1021042 bothAtOnce)
    {
        areBothOut = true;
        Show(showsFire: true, showsWood: true);
    }

    /// <summary>
    /// Hides nothing at once: both spirits stay out until the next room calls ShowSpiritOfRoom.
    /// </summary>
    public void OnRemoveSkill4() => areBothOut = false;

    public void OnLearnSkill6(SkillAlone1021043 proudOfYou)
    {
        this.proudOfYou = proudOfYou;
        SetEntityDataArgs("fireHitratio", proudOfYou.Attack, replace: true);
    }

    public void OnRemoveSkill6()
    {
        SetEntityDataArgs("fireHitratio", 0f, replace: true);
        // Must come before the upgrade is cleared, because SetDeathCount needs it to set the shown
        // count back to 0.
        ForgetDeaths();
        proudOfYou = null;
    }

    protected override void OnInstall()
    {
        // Until the effect has loaded, both spirit fields are null, and then Show and the shots do
        // nothing.
        m_Entity.PlayEffect(GetInt("fxID", 10009143), useMap: false, onLoaded: spirits =>
        {
            effect = spirits;
            fireSpirit = spirits?.Find("Fire");
            woodSpirit = spirits?.Find("Wood");
        });
        Show(showsFire: false, showsWood: false);
        AtEnd(() => SetEntityDataArgs("killCount", 0, replace: true));
        // Has to follow the Show call above, which would otherwise hide the spirits that
        // OnLearnSkill4 brings out.
        InitSkillData();
        OnNextRoom(room =>
        {
            ShowSpiritOfRoom(room.RoomID);
            ForgetDeaths();
        });
        On(fighter => ref fighter.OnEntityWillDead, _ =>
        {
            // Without the upgrade no death is counted, so the count stays 0 and changes neither
            // damage nor pause.
            if (proudOfYou is { } upgrade)
                SetDeathCount(Math.Min(upgrade.Count, deathCount + 1));
        });
        Every(GetFloat("attackTime1", 2), CreateBulletFire);
        ShootWoodAfterPause();
    }

    private void InitSkillData()
    {
        if (Learned.Find<SkillAlone1021042>() is { } bothAtOnce)
            OnLearnSkill4(bothAtOnce);
        if (Learned.Find<SkillAlone1021043>() is { } proudOfYou)
            OnLearnSkill6(proudOfYou);
    }

    /// <summary>The two spirits take turns from room to room, unless both are out at once.</summary>
    private void ShowSpiritOfRoom(int roomID)
    {
        // Odd rooms belong to fire and even ones to wood: room 3 shows fire, room 4 wood.
        var isFireTurn = roomID % 2 != 0;
        Show(showsFire: areBothOut || isFireTurn, showsWood: areBothOut || !isFireTurn);
    }

    private void Show(bool showsFire, bool showsWood)
    {
        fireSpirit?.SetActive(showsFire);
        woodSpirit?.SetActive(showsWood);
    }

    private void ForgetDeaths() => SetDeathCount(0);

    private void SetDeathCount(int count)
    {
        deathCount = count;
        SetEntityDataArgs("killCount", count, replace: true);
        if (proudOfYou is { } upgrade)
            m_Entity.ShowSkillCount(upgrade.m_SkillData.SkillID, count);
    }

    private void CreateBulletFire()
    {
        if (m_Entity.GetIsDead() || fireSpirit?.ActiveSelf != true
            || GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Range, sameTeam: false) is not { Count: > 0 } enemies)
            return;
        // With an Attack of 0.1 and three deaths, a base ratio of 1 becomes 1.3.
        var hitRatio = GetFloat("hitratio1", 1) * (1 + (proudOfYou?.Attack ?? 0) * deathCount);
        ShootAt(GetInt("bulletid1", 1021033), fireSpirit, GetFireBulletTarget(enemies), hitRatio);
    }

    /// <summary>
    /// Takes the first enemy in the list with either mark, otherwise a random one. The list must
    /// not be empty, which the caller checks.
    /// </summary>
    private static EntityBase GetFireBulletTarget(List<EntityBase> enemies) =>
        enemies.Find(static enemy => enemy.HaveBuff(WoodMark) || enemy.HaveBuff(OtherMark)) ?? enemies[GetRatioInt(0, enemies.Count)];

    /// <summary>
    /// Reads the pause anew each time, so a death affects the next pause, not the one already
    /// running. The chain goes on while the spirit is hidden.
    /// </summary>
    private void ShootWoodAfterPause() => After(WoodPauseSeconds, () =>
    {
        ShootWoodAfterPause();
        CreateBulletWood();
    });

    private void CreateBulletWood()
    {
        if (woodSpirit?.ActiveSelf != true)
            return;
        // Turns without an enemy count as well. After seven of them the next seed bullet already
        // carries the buff, which is why the check below is for too few shots, not for an exact
        // number.
        shotsSinceSeed++;
        if (m_Entity.GetIsDead()
            || GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Range, sameTeam: false) is not { Count: > 0 } enemies)
            return;
        var target = enemies[GetRatioInt(0, enemies.Count)];
        var shot = ShootAt(GetInt("bulletid2", 1021034), woodSpirit, target, GetFloat("hitratio2", 1));
        if (shot is not Bullet1021034 seed || shotsSinceSeed < GetInt("attackCount", 5))
            return;
        shotsSinceSeed = 0;
        seed.sendBuff = true;
    }

    /// <summary>
    /// The bullet starts at the spirit, but its angle is measured from the hero to the target.
    /// </summary>
    private BulletBase? ShootAt([IdOf("Weapon_weapon")] int weapon, SceneObject from, EntityBase target, float hitRatio) =>
        Shoot(weapon, from.Transform.Position, Utils.getAngle(target.position - m_Entity.position), hitRatio, bullet =>
        {
            bullet.SetTarget(target);
            if (bullet.mBulletTransmit is { } shot)
                shot.mHitratio = hitRatio;
        });
}

/// <summary>Both spirits come into each room, and fire makes marked enemies explode.</summary>
public sealed class SkillAlone1021042 : Upgrade<SkillAlone1021041>
{
    protected override void OnInstall()
    {
        Publish("explodeEffectID", GetInt("effectID", 10009146), replace: true);
        Publish("explodeSize", GetFloat("size", 5), replace: true);
        Publish("explodeHitratio", GetHiratio(2), replace: true);
        base.OnInstall();
    }

    protected override void OnLearn(SkillAlone1021041 main) => main.OnLearnSkill4(this);

    protected override void OnForget(SkillAlone1021041 main) => main.OnRemoveSkill4();
}

/// <summary>Each death in a room makes the spirits stronger.</summary>
public sealed class SkillAlone1021043 : Upgrade<SkillAlone1021041>
{
    public float Attack => GetHiratio(0.1f);

    /// <summary>
    /// Divides the pause: at 0.05, ten deaths turn 1.5 seconds into 1.
    /// </summary>
    public float AttackSpeed => GetFloat("attackSpeed", 0.05f);

    public int Count => GetCount(10);

    /// <summary>
    /// Hands over itself, not its numbers, so the main skill reads speed and limit afresh when it
    /// needs them.
    /// </summary>
    protected override void OnLearn(SkillAlone1021041 main) => main.OnLearnSkill6(this);

    protected override void OnForget(SkillAlone1021041 main) => main.OnRemoveSkill6();
}
