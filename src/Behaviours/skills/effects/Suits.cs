using Game.Save;
using Game.Services;

namespace Game.Battle;

// Skills of whole sets of equipment

/// <summary>
/// Gives more attack, and a shield as large as a part of the fighter's health. A run has the shield once: a battle that is taken up again
/// has what was left of it.
/// </summary>
public sealed class SkillAlone1021004 : SkillAloneSuitAbsorbValueBase
{
    private const string GivenKey = "SkillAlone1021004_absorbvalue", FullKey = "SkillAlone1021004_fullvalue",
        LeftKey = "SuitAbsorb_CurrentHitValue";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInitData() => value = (long)(GetFloat("hpparent", 0.5f) * Data.CurrentHP);

    protected override void OnInstall()
    {
        var setStronger = Switch(GetStr("att", "Attack% + 20"));
        setStronger(true);
        // The hero's health may have grown since he got the shield, but the shield has not.
        value = Save.Notes.Get(FullKey, (int)value);
        Save.Notes[FullKey] = (int)value;
        AtEnd(() => Save.Notes.Forget(FullKey));
        // Another skill may mend the shield up to this, also one that was used up and does not come back by itself.
        Publish("absorbvalue", value, fighter: m_Entity);
        var wasGiven = Save.Notes[GivenKey] != 0;
        var valueLeft = Save.Notes[LeftKey];
        Save.Notes[GivenKey] = 1;
        AtEnd(() => Save.Notes[GivenKey] = 0);
        if (wasGiven)
            value = valueLeft;
        if (value > 0)
            base.OnInstall();
    }
}

/// <summary>Gives more attack, and mends a little of the shield of <see cref="SkillAlone1021004"/> in each new room.</summary>
public sealed class SkillAlone1021005() : SkillAloneAttributes("Attack% + 20")
{
    private const string MendText = "英雄战衣：+%s1";
    private const string RobeOfOakSkill = "SkillAlone1021004";

    private static readonly Engine.Color yellow = new(0xFF, 0xFB, 0x00);

    protected override void OnInstall()
    {
        base.OnInstall();
        OnNextRoom(room =>
        {
            var run = LocalSave.Instance.BattleIn;
            var lastRoom = run?.Effect1021005RoomNum ?? 0;
            if (m_Entity.GetIsDead() || lastRoom == room.RoomID || run?.Effect1021005Num >= GetCount(30))
                return;
            run?.Effect1021005RoomNum = room.RoomID;
            run?.Effect1021005Num += 1;
            Mend();
        });
    }

    private void Mend()
    {
        var full = Data.GetArgs<long>(RobeOfOakSkill, "absorbvalue");
        var missing = full - Data.GetSuitAbsorb_CurrentHitValue();
        if (missing <= 0)
            return;
        var healed = Math.Min(missing, (long)(GetFloat("recover", 0.01f) * full));
        Data.ExcuteAttributes("SuitAbsorbDamage", healed);
        Data.ResetAbsorbHitValue();
        GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID(MendText, healed), yellow, HitType.SkillTips, interval: 1);
    }
}

/// <summary>
/// Up to a certain room, worn suits may need fewer pieces. After it, this takes back what they gave only for that reason.
/// </summary>
public sealed class SkillAlone1009619 : SkillAloneBase
{
    private const int FirstTier = 2, LastTier = 7;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>The attribute text that undoes another one: 20 % more is taken back by 16.67 % less. Null for other texts.</summary>
    public static string? InverseAttribute(string text)
    {
        if (text.Split(' ') is not [var name, ("+" or "-") and var sign, var amount] || !ValueHelper.ConvertFloat(amount, out var number))
            return null;
        var isIncrease = sign == "+";
        if (name.Contains('%'))
        {
            var ratio = number / 100;
            var opposite = isIncrease ? 1 - 1 / (ratio + 1) : 1 / (1 - ratio) - 1;
            amount = (opposite * 100).ToString("f2", System.Globalization.CultureInfo.InvariantCulture);
        }

        return $"{name} {(isIncrease ? '-' : '+')} {amount}";
    }

    protected override void OnInstall()
    {
        if (Save.Equipment().HasEasierSuits(Save.Equipment().Room))
            AtEnd(TakeBack);
    }

    private static void TakeBack()
    {
        if (GameLogic.Self is not { } hero)
            return;
        var room = Save.Equipment().Room;
        foreach (var (suit, pieces) in Save.Equipment().PiecesBySuit)
            for (var tier = FirstTier; tier <= LastTier; tier++)
            {
                var neededBefore = Save.Equipment().PiecesNeeded(tier, 0);
                var neededNow = Save.Equipment().PiecesNeeded(tier, room);
                if (neededBefore < tier && neededNow < tier)
                    break;
                var wasOnlyGivenForThat = neededBefore < tier && neededBefore <= pieces && pieces < neededNow;
                if (wasOnlyGivenForThat && LocalModelManager.Instance.Equip_equipSult.GetBeanById(suit) is { } row)
                    TakeBack(hero, row, tier);
            }
    }

    private static void TakeBack(EntityHero hero, Equip_equipSult row, int tier)
    {
        foreach (var text in row.AttributesOf(tier))
            if (InverseAttribute(text) is { } opposite)
                hero.m_EntityData.attribute.Excute(opposite);
        foreach (var skill in row.SkillsOf(tier))
            hero.RemoveSkill(skill);
    }
}

/// <summary>The longer the hero moves, the less damage he takes; the longer he stands, the harder he hits.</summary>
public sealed class SkillAlone1021017 : SkillAloneBase
{
    private const int AttackIcon = 10210170, GuardIcon = 10210171;

    protected override void OnInstall()
    {
        var isMoving = m_Entity.m_MoveCtrl?.GetMoving() == true;
        var guard = new Stance(this, "DamageResist%", GuardIcon, GetFloat("guardPecent", 10), GetFloat("guardUpdateSpeed", 2));
        var attack = new Stance(this, "Attack%", AttackIcon, GetFloat("attackPecent", 15), GetFloat("attackUpdateSpeed", 3));
        AtEnd(guard.End);
        AtEnd(attack.End);
        On(fighter => ref fighter.OnMoveEvent, hasSetOut => isMoving = hasSetOut);
        Every(GetFloat("time", 1), () =>
        {
            guard.Step(isMoving);
            attack.Step(!isMoving);
        });
    }

    /// <summary>An attribute that grows step by step while the hero keeps a stance, and shrinks when he does not.</summary>
    /// <param name="icon">The icon at which the battle shows it.</param>
    /// <param name="stepSize">By how much it changes in each step.</param>
    private sealed class Stance(SkillAlone1021017 skill, string attribute, int icon, float maxAmount, float stepSize)
    {
        private float count;

        /// <summary>One step up or down.</summary>
        public void Step(bool grows) => Set(grows ? Math.Min(count + stepSize, maxAmount) : Math.Max(count - stepSize, 0));

        public void End()
        {
            Set(0);
            skill.m_Entity.HideSkillIcon(icon);
        }

        private void Set(float newAmount)
        {
            if (newAmount == count)
                return;
            var change = Math.Abs(newAmount - count);
            var isRising = newAmount > count;
            count = newAmount;
            GameLogic.ModifyAttributes(skill.m_Entity,
                $"{attribute} + {ValueHelper.ConvertToString(change)}", undo: !isRising, force: true);
            if (count > 0)
                skill.m_Entity.ShowSkillCount(icon, (int)count, 100);
            else
                skill.m_Entity.HideSkillIcon(icon);
        }
    }
}

/// <summary>Ties the nearest enemies to the fighter and hits them again and again, which heals the fighter.</summary>
public sealed class SkillAlone1009616 : SkillAloneBase
{
    private const string HitTag = "FromSkillAlone1009616";
    private const int TieEffect = 3500203;

    private readonly Dictionary<EntityBase, SceneObject?> tiedEnemies = [];
    private readonly List<EntityBase> nearEnemies = [];

    protected override void OnInstall()
    {
        var healRatio = GetFloat("recoverRatio", 100) / 100;
        var hitRatio = GetFloat("hitRatio", 50) / 100;
        var range = GetRange(5);
        AtEnd(() => Release(static _ => true));
        On(fighter => ref fighter.OnHitTarget, (_, change, hit) =>
        {
            if (change < 0 && healRatio > 0 && hit.args is [HitTag, ..] && !m_Entity.GetIsDead())
                GameLogic.Send_Recover(m_Entity, (long)Math.Max(1, healRatio * Data.MaxHP));
        });
        Every(GetFloat("attackTime", 1), () =>
        {
            Release(enemy => !enemy.IsAlive() || DistanceTo(enemy) > range);
            if (m_Entity.GetIsDead() || hitRatio <= 0)
                return;
            nearEnemies.Clear();
            GameLogic.Release.Entity.FindRoundEntities(nearEnemies, m_Entity.position, range, m_Entity);
            nearEnemies.Sort((a, b) => DistanceTo(a).CompareTo(DistanceTo(b)));
            foreach (var enemy in nearEnemies)
                if (tiedEnemies.Count < GetInt("attackMaxNum", 3) && tiedEnemies.TryAdd(enemy, null))
                    enemy.PlayEffect(TieEffect, useMap: false, onLoaded: loaded => tiedEnemies[enemy] = loaded);
            foreach (var enemy in tiedEnemies.Keys.ToArray())
                GameLogic.SendHit_Skill(enemy, m_Entity, -GameLogic.GetHeroAttackBase(hitRatio), skillType: 0, [HitTag]);
        });
    }

    private float DistanceTo(EntityBase enemy) => System.Numerics.Vector3.Distance(enemy.position, m_Entity.position);

    private void Release(Predicate<EntityBase> isFree)
    {
        foreach (var enemy in tiedEnemies.Keys.Where(enemy => isFree(enemy)).ToArray())
            if (tiedEnemies.Remove(enemy, out var tie) && enemy.Exists())
                GameLogic.EffectCache(tie);
    }
}
