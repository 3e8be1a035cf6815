using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>Whatever a player puts a point into changes something.</summary>
public sealed class TalentTests : BattleTest
{
    private static LocalSave Save => LocalSave.Instance;

    private static IEnumerable<Skill_slotout> Talents => LocalModelManager.Instance.Skill_slotout.GetAllBeans();

    [Fact]
    public void Each_point_gives_more_than_the_one_before()
    {
        var wrong = from talent in Talents
                    where talent.GroupID != HarvestRules.Talent // that one fills a basket at home
                    from points in Enumerable.Range(1, talent.LevelLimit)
                    where points == 1 ? talent.SkillID <= 0 && Same(talent.GetAttributesByLevel(1), null)
                        : Same(talent.GetAttributesByLevel(points), talent.GetAttributesByLevel(points - 1))
                            || Same(talent.GetContDestByLevel(points), talent.GetContDestByLevel(points - 1))
                    select $"{talent.GroupID}, point {points}";
        Assert.Empty(wrong);

        static bool Same(string[]? now, string[]? before) => (now ?? []).SequenceEqual(before ?? []);
    }

    [Fact]
    public void All_talents_together_raise_every_number_that_a_run_reads()
    {
        var unread = new[]
        {
            nameof(SelfAttributeData.InGameGold),
            nameof(SelfAttributeData.InGameExp),
            nameof(SelfAttributeData.Up_ObationGold),
            nameof(SelfAttributeData.Up_DestinyKey),
        };
        LearnAll();
        var sheet = new SelfAttributeData();
        sheet.Init(false);
        var numbers = typeof(SelfAttributeData).GetFields()
            .Where(field => field.GetValue(sheet) is EntityAttributeBase.Number && !unread.Contains(field.Name)).ToList();
        Assert.NotEmpty(numbers);
        Assert.Empty(numbers.Where(field => ((EntityAttributeBase.Number)field.GetValue(sheet)!).ValueLong <= 0)
            .Select(static field => field.Name));
    }

    [Fact]
    public void A_berry_heals_shields_and_calls_help_and_monsters_feel_it()
    {
        const int Berry = 1002011, Ram = 3002;
        LearnAll();
        var hero = Ground.AddHero();
        GameLogic.SelfAttribute.InitCardSkill();
        var enemy = Ground.Add(Ram, 0, 8)!;
        Run(2);
        hero.m_EntityData.CurrentHP = 1;
        enemy.m_EntityData.CurrentHP = enemy.m_EntityData.MaxHP;
        var speed = enemy.m_EntityData.attribute.MoveSpeed.Value;
        GameLogic.SendBuff(hero, hero, Berry, 1, 0);
        Assert.True(hero.m_EntityData.GetDamageAbsorptionShieldValue(0) > 0);
        Assert.True(enemy.m_EntityData.attribute.MoveSpeed.Value < speed);
        Assert.Contains(Singletons.Get<Scene>().Objects, static o => o.GetComponent<EntityPartBodyBase>() is not null);
        Run(240);
        Assert.Equal(1 + 3 * GameLogic.SelfAttribute.HpRecoverNum.Value, hero.m_EntityData.CurrentHP);
        Assert.True(enemy.m_EntityData.CurrentHP < enemy.m_EntityData.MaxHP);
    }

    [Fact]
    public void What_a_room_holds_is_counted_as_the_hero_picks_it_up_and_its_first_gold_makes_him_hardier()
    {
        LearnAll();
        var hero = Ground.AddHero();
        GameLogic.SelfAttribute.InitCardSkill();
        var picked = new long[4];
        hero.OnStoneMoneyAdd += amount => picked[0] += amount;
        hero.OnSmithStoneAdd += amount => picked[1] += amount;
        hero.OnTalentAdd += amount => picked[2] += amount;
        hero.OnPetFoodAdd += amount => picked[3] += amount;
        Run(2);
        var most = hero.m_EntityData.MaxHP;
        Save.InitPreRewardData(Money(Currency.Gold, 112), Money(Currency.ForgeKeys, 2),
            Money(Currency.TalentKeys, 1), Money(Currency.PetFood, 3));
        GameLogic.Release.MapCreatorCtrl.CreateDropGold();
        Run(600);
        Assert.Equal([112, 2, 1, 3], picked);
        Assert.True(hero.m_EntityData.MaxHP > most);

        static DGameRunKeyValue Money(int currency, int amount) => new() { DataType = 1, Key = currency, Value = amount };
    }

    private static void LearnAll()
    {
        foreach (var talent in Talents)
            Save.RunData.TalentData.Add(new DPlayerTalentInfo
            {
                TalentID = talent.GroupID,
                GroupID = talent.GroupID,
                Point = talent.LevelLimit,
            });
        Save.InitTalentData(Save.RunData);
    }
}
