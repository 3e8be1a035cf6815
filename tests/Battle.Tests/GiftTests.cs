/*
 * Runs short battles in which a hero wears a single piece of equipment or has a single skill, and
 * compares the effect with the numbers given to it. Most battle tests call HeroWith, which dresses
 * and then spawns the hero; they place monsters through the inherited helpers, step the game with
 * Run, and read health, shields, speed or hits from the entities. The remaining tests only
 * cross-check the tables and texts. Effects are mostly isolated by measuring before and after, by
 * taking the skill away again, or by keeping the hero from attacking.
 */
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using ClientLogic.Data;
using Engine;
using Game.Battle;
using Game.Services;
using TableTool;

namespace Battle.Tests;

/// <summary>What worn pieces can do: each is as strong as the piece says.</summary>
public sealed partial class GiftTests : BattleTest
{
    /// <summary>
    /// Used with reflection to reach the effects field of SkillBase and the Act method of an area.
    /// The names are strings, so renaming either member breaks the test only when it runs.
    /// </summary>
    private static readonly BindingFlags privateMembers = BindingFlags.NonPublic | BindingFlags.Instance;

    [Fact]
    public void Each_gift_finds_its_piece_and_its_text_names_only_numbers_that_the_piece_has()
    {
        var wrong = new List<string>();
        foreach (var piece in LocalModelManager.Instance.Equip_equip.GetAllBeans().Where(row => row.PropType == 0))
            foreach (var id in piece.AdditionSkillIds)
            {
                // The slot that the skill reads from its first input must be the slot in which the
                // piece is worn; otherwise the skill looks for its numbers in the wrong place.
                if (LocalModelManager.Instance.Skill_skill.GetBeanById(id)!.GetInputParamInt(1, "slotindex", -1) != piece.Position)
                    wrong.Add($"{piece.Id} is not worn where skill {id} looks for it");
                var text = LanguageManager.Instance.GetLanguageByTID($"技能描述{id}");
                // Placeholders count from one and the array from zero: "%s2" needs SkillsUp[1]. A
                // missing array, an index outside it and the text "0" all count as wrong.
                if (Places().Matches(text)
                    .Any(placeholder => piece.SkillsUp?.ElementAtOrDefault(int.Parse(placeholder.Groups[1].Value) - 1) is null or "0"))
                    wrong.Add($"{piece.Id}: {text}");
            }

        // Joining the faults before comparing puts every offending piece into the failure message,
        // not just the first.
        Assert.Equal("", string.Join('\n', wrong));
    }

    [Theory]
    [InlineData("EN")]
    [InlineData("CN")]
    public void An_artifact_says_the_same_as_the_piece_from_which_it_is_taken(string language)
    {
        Desktop.Languages.Choose(language);
        var tables = LocalModelManager.Instance;
        foreach (var artifact in tables.Artizan.GetAllBeans())
        {
            // Find takes the first piece of the group. If there is none, the next access throws
            // and the test fails there.
            var piece = tables.Equip_equip.GetAllBeans().Find(row => row.GroupID == artifact.EquipSet![0].IntValue)!;
            // Without such numbers the piece itself describes its artifact.
            if (piece.Strengths[0] == 0)
                continue;
            var item = new DItem { ItemID = (uint)piece.Id };
            foreach (var (i, strength) in piece.Strengths.Index())
                item.Skills.SkillParam.Set(i, strength);
            var texts = tables.Equip_equip.GetEquipShowSkillAttributes(item, new() { EquipID = piece.Id });
            // The spread gives each number its own slot in an object array, so that each can fill
            // its own placeholder.
            object?[] strengths = [.. piece.Strengths];
            var text = LanguageManager.Instance.GetLanguageByTID($"神器属性_{artifact.ID}", strengths);
            // Only the first line shown for the piece is compared. The artifact's text first goes
            // through SkillTerms with the piece's first skill, to bring both to the same form.
            Assert.Equal(texts[0], SkillTerms.AddTo(text, piece.AdditionSkillIds.First()));
        }
    }

    [Fact]
    public void A_suit_has_one_piece_for_each_place()
    {
        var tables = LocalModelManager.Instance;
        foreach (var suit in tables.Equip_equipSult.GetAllBeans())
        {
            var pieces = suit.ItemIDSet!.Select(piece => tables.Equip_equip.GetBeanById(piece.IntValue)!).ToArray();
            Assert.All(pieces, piece => Assert.Equal(suit.ID, piece.SuitID));
            // Sorted places must be exactly one to seven. Two pieces for place 3 and none for 4
            // would give 1, 2, 3, 3, 5, 6, 7 and fail, as would an eighth piece.
            Assert.Equal([1, 2, 3, 4, 5, 6, 7], pieces.Select(piece => piece.Position).Order());
        }
    }

    [Fact]
    public void An_unhurt_hero_hits_harder_by_as_much_as_his_ring_says()
    {
        const int fullOfLife = 1009505, ring = 1070401, slot = 6;
        var hero = HeroWith(ring, slot, 25);
        var with = hero.m_EntityData.attribute.AttackValue.ValuePercent;
        // Taking the skill from the same hero leaves all his other bonuses in place, so the
        // difference is this skill's share alone: a strength of 25 is 2500 in ValuePercent.
        hero.RemoveSkillOverLying(fullOfLife);
        Assert.Equal(with - 2500, hero.m_EntityData.attribute.AttackValue.ValuePercent);
    }

    [Fact]
    public void A_shield_is_gone_with_the_blow_that_breaks_it_and_rises_again_in_the_next_room()
    {
        const int coat = 1020301, slot = 1;
        var hero = HeroWith(coat, slot, 5, 20);
        var enemy = AddIdle(0, 5);
        var absorbs = hero.m_EntityData.attribute.AbsorbDamage;
        Run(310);
        // The second strength, 20 percent, is a fifth of full health.
        Assert.Equal(hero.m_EntityData.MaxHP / 5, absorbs.Value);
        GameLogic.SendHit_Skill(hero, enemy, -1, 0);
        Assert.True(absorbs.Value > 0);
        // One point more than the shield still holds, so this blow must break it and leave
        // nothing.
        GameLogic.SendHit_Skill(hero, enemy, -absorbs.Value - 1, 0);
        Assert.Equal(0, absorbs.Value);
        // Longer than the 310 frames that sufficed for the first shield, which shows that it does
        // not return within the same room.
        Run(400);
        Assert.Equal(0, absorbs.Value);
        EnterRoom(7);
        Run(310);
        Assert.True(absorbs.Value > 0);
    }

    [Fact]
    public void The_first_hit_of_a_boss_in_each_room_brings_a_shield()
    {
        const int crown = 1030401, slot = 2, boss = 5001, shield = (int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_1;
        var hero = HeroWith(crown, slot, 20);
        var foe = AddIdle(0, 5, boss);
        Run(2);
        GameLogic.SendHit_Skill(hero, foe, -1, 0);
        var whole = hero.m_EntityData.GetDamageAbsorptionShieldValue(shield);
        // The bounds enclose the strength of 20 percent with room for rounding: with 600 health
        // the shield should be near 120, and 100 to 150 passes.
        Assert.InRange(whole, hero.m_EntityData.MaxHP / 6, hero.m_EntityData.MaxHP / 4);
        // This blow uses up the shield exactly. The one after it would reveal a second shield if
        // later hits brought one too.
        GameLogic.SendHit_Skill(hero, foe, -whole, 0);
        GameLogic.SendHit_Skill(hero, foe, -1, 0);
        Assert.Equal(0, hero.m_EntityData.GetDamageAbsorptionShieldValue(shield));
    }

    [Fact]
    public void Nearly_dead_a_hero_strikes_all_around_him_once_and_each_of_them_heals_him()
    {
        const int lantern = 1080701, slot = 7;
        var hero = HeroWith(lantern, slot, 200, 3);
        hero.m_AttackCtrl!.SetCanAttack(false);
        var health = hero.m_EntityData.MaxHP;
        // Enormous health keeps both monsters alive through the strike, so that each can count for
        // the healing.
        foreach (var x in (int[])[-1, 1])
            AddIdle(x, -4).m_EntityData.ExcuteAttributes("HPMax", 100000000);
        // The division is made for each monster before doubling, as rounding matters: with 650
        // health each gives 19, together 38, while six percent at once would be 39.
        Assert.Equal(2 * (3 * health / 100), HealedAfterWound());
        Assert.Equal(0, HealedAfterWound());

        long HealedAfterWound()
        {
            var left = health / 20;
            // ChangeHP takes a difference, so this lands on a twentieth of full health from
            // whatever the hero has now, including what the first round healed.
            hero.m_EntityData.ChangeHP(null, left - hero.m_EntityData.CurrentHP);
            Run(180);
            return hero.m_EntityData.CurrentHP - left;
        }
    }

    [Fact]
    public void A_picket_fence_hurts_as_much_as_its_piece_says()
    {
        const int piece = 1050301, slot = 4, percent = 50;
        var hero = HeroWith(piece, slot, 100, percent);
        var foe = AddIdle(0, -3);
        foe.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        var pain = 0L;
        // Damage arrives as a negative change, so subtracting it makes pain grow. Hits from other
        // sources, such as the hero's own shots, add nothing.
        foe.OnHitted += (_, change, hit) => pain -= hit.sourcetype == HitSourceType.eBuff ? change : 0;
        Run(300);
        var attack = hero.m_EntityData.GetAttack(hero.m_EntityData.GetWeaponAttack());
        Assert.InRange(100 * pain / attack, percent - 5, percent + 5);
    }

    [Fact]
    public void A_mat_slows_as_much_as_its_piece_says()
    {
        const int boots = 1053501, slot = 4;
        _ = HeroWith(boots, slot, 100, 50, 80);
        // The second monster stands away from the first and gets the slowdown directly as an
        // attribute. Comparing the two avoids assuming how the percentage is stored.
        var (walker, slowWalker) = (AddIdle(0, -3.5f), AddIdle(4, 5));
        walker.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        slowWalker.m_EntityData.ExcuteAttributes("MoveSpeed% - 80");
        Run(120);
        Assert.Equal(slowWalker.m_EntityData.attribute.MoveSpeed.ValuePercent, walker.m_EntityData.attribute.MoveSpeed.ValuePercent);
    }

    [Fact]
    public void Out_of_a_dazed_monster_comes_a_bird()
    {
        const int hood = 1023701, slot = 1, dazed = 1024, bird = 1823;
        var hero = HeroWith(hood, slot, 50);
        GameLogic.SendBuff(AddIdle(0, 3), hero, dazed, 1, 0);
        Run(10);
        Assert.Contains(GameLogic.Release.Entity.GetSelfPartBodys(hero), static body => body.ClassID == bird);
    }

    [Fact]
    public void Moths_are_larger_and_hit_harder_with_the_coat_that_parades_them()
    {
        const int coat = 1023801, slot = 1, moths = 1000805, parade = 1009591;
        var hero = HeroWith(coat, slot, 40);
        hero.m_AttackCtrl!.SetCanAttack(false);
        var foe = AddIdle(0, 1);
        foe.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        hero.AddSkillInternal(moths, 1);
        var with = Touched();
        hero.RemoveSkillOverLying(parade);
        // Touched runs anew for each bound, both times without the parade skill. A strength of 40
        // should give 1.4 times the damage: if plain hits average 100, 130 to 150 passes.
        Assert.InRange(with, Touched() * 1.3, Touched() * 1.5);

        double Touched()
        {
            var hits = new List<long>();
            void Count(EntityBase? by, long change, HitStruct hit)
            {
                if (hit.sourcetype == HitSourceType.eSkill)
                    hits.Add(-change);
            }

            foe.OnHitted += Count;
            // Twelve distances, from 1 to 3.75, let the moths meet the monster wherever they
            // circle. If none ever touches it, Average throws on the empty list.
            for (var away = 1f; away < 4; away += 0.25f)
            {
                foe.SetPosition(hero.position + away * Vector3.UnitZ);
                Run(120);
            }

            foe.OnHitted -= Count;
            return hits.Average();
        }
    }

    [Fact]
    public void Whatever_a_lucky_skill_leaves_on_the_ground_acts()
    {
        var idle = new List<string>();
        Singletons.Get<LogBook>().Written += (_, text) =>
        {
            // An area that cannot act is noticed only through this log text; changing the message
            // would make the test pass without checking anything.
            if (text.Contains("has no such area"))
                idle.Add(text);
        };
        var hero = Ground.AddHero();
        var enemy = Ground.Add(Turret, 0, 3)!;
        enemy.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        hero.m_AttackCtrl!.SetCanAttack(false);
        foreach (var row in LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(row => row.Effects is { Length: 1 }))
        {
            hero.AddSkillInternal(row.SkillID, 1);
            var effects = (List<SkillAloneBase>)typeof(SkillBase).GetField("effects",
                privateMembers)!.GetValue(hero.GetSkill(row.SkillID))!;
            // Calling Act directly does not wait for the skill to be triggered. The lookup starts
            // at the run-time type, so an override or an inherited protected method is found, but
            // not a private one of a base class.
            if (effects is [LuckyArea area])
                area.GetType().GetMethod("Act", privateMembers)!.Invoke(area, [enemy, default(HitStruct)]);
            hero.RemoveSkill(row.SkillID);
        }

        Assert.Empty(idle);
    }

    [Fact]
    public void Small_arrows_fly_beside_the_hero_the_way_he_looks()
    {
        const int companions = 1000017, right = 90;
        var hero = Ground.AddHero();
        hero.m_AttackCtrl!.SetCanAttack(false);
        hero.AddSkillInternal(companions, 1);
        hero.m_AttackCtrl.RotateHero(right);
        Run(60);
        // The hero may not attack by himself, so the event is raised by hand and only the
        // companions shoot.
        hero.Event_OnAttack?.Invoke();
        var arrows = new List<BulletBase>();
        GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(arrows);
        Assert.Equal([right, right], arrows.Select(arrow => MathF.Round(arrow.Transform.EulerAngles.Y)));
    }

    /// <summary>
    /// Captures a single digit: "%s1" yields "1", and in "%s12" only the 1 would be read.
    /// </summary>
    [GeneratedRegex("%s([0-9])")]
    private static partial Regex Places();

    /// <summary>A hero who wears one piece with these numbers.</summary>
    private EntityHero HeroWith(int piece, int slot, params int[] strengths)
    {
        // The piece must be on before the hero is made, so that he enters the battle with its
        // skills.
        Wear(slot, piece, strengths);
        return Ground.AddHero();
    }

    /// <summary>The classes of these skills only show it; the chance stands in their rows.</summary>
    [Theory]
    [InlineData(1000209)]
    [InlineData(1000809)]
    public void Weak_monsters_may_fall_at_once(int skill)
    {
        var hero = Ground.AddHero();
        var foe = Ground.Add(3003, 0, 4)!;
        hero.AddSkillInternal(skill, 1);
        foe.m_EntityData.MaxHP = 1_000_000;
        foe.m_EntityData.CurrentHP = 100_000;
        // Fifty hits of one point cannot use up 100,000 health, so a death can only come from the
        // skill. Several tries are needed because it works by chance.
        for (var hit = 0; hit < 50 && !foe.GetIsDead(); hit++)
            GameLogic.SendHit_Bullet(foe, hero, -1, HitType.Normal, new(), 0);
        Assert.True(foe.GetIsDead());
    }

    /// <summary>More butter, and a quicker oven.</summary>
    [Theory]
    [InlineData(1000701)]
    [InlineData(1000702)]
    public void Burning_hurts_more_with_the_skills_for_it(int skill)
    {
        var hero = Ground.AddHero();
        hero.m_AttackCtrl!.SetCanAttack(false);
        var foe = Ground.Add(3003, 0, 4)!;
        foe.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        long Burn()
        {
            var before = foe.m_EntityData.CurrentHP;
            // Health lost is taken as a difference, so the second burn may start from the lower
            // health that the first one left.
            GameLogic.SendBuff(foe, hero, 10007000, 1, 5);
            Run(300);
            return before - foe.m_EntityData.CurrentHP;
        }

        // The plain burn must be measured before the skill is added. If it costs 100, the burn
        // with the skill must cost 101 to 200.
        var plain = Burn();
        hero.AddSkillInternal(skill, 1);
        Assert.InRange(Burn(), plain + 1, plain * 2);
    }
}
