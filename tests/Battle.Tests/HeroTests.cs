using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Engine.Models;
using Engine.Ui;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>What only the hero can: rise again, grow, collect.</summary>
public sealed class HeroTests : BattleTest
{
    private readonly EntityHero hero;

    public HeroTests()
    {
        hero = Ground.AddHero();
        Run(5);
    }

    /// <summary>Each room of its stage gives the same skills, and one of them more life.</summary>
    [Fact]
    public void The_next_room_of_a_season_heals_nobody()
    {
        const int BigHeart = 1000021;
        LocalSave.Instance.SetHeroMode((int)STATION_TYPE.SEASON);
        var skills = LocalModelManager.Instance.Level_main.GetAllBeans()
            .Select(static room => room.SeasonTID).First(static skills => skills?.Any(static skill => skill.KeyInt == BigHeart) == true);
        hero.InitSeasonSkill(skills);
        hero.m_EntityData.ChangeHP(null, -hero.m_EntityData.MaxHP / 2);
        var health = (hero.m_EntityData.CurrentHP, hero.m_EntityData.MaxHP);
        hero.InitSeasonSkill(skills);
        Assert.Equal(health, (hero.m_EntityData.CurrentHP, hero.m_EntityData.MaxHP));
    }

    [Fact]
    public void Each_level_of_a_big_heart_brings_as_much_life_as_the_first()
    {
        const int BigHeart = 1000021;
        hero.m_EntityData.ChangeHP(null, -hero.m_EntityData.MaxHP / 2);
        var gains = new List<(long Most, long Now)>();
        for (var level = 1; level <= 3; level++)
        {
            var (mostBefore, before) = (hero.m_EntityData.MaxHP, hero.m_EntityData.CurrentHP);
            hero.AddSkillInternal(BigHeart, level);
            gains.Add((hero.m_EntityData.MaxHP - mostBefore, hero.m_EntityData.CurrentHP - before));
        }

        Assert.Equal((132, 132), Assert.Single(gains.Distinct()));
    }

    /// <summary>Also if the change is smaller than a frame.</summary>
    [Fact]
    public void Who_attacks_a_little_faster_attacks_more_often()
    {
        const int Minute = 3600;
        var attacks = new[] { 12, 15, 18, 21, 25, 30 }.Select(percent =>
        {
            Restart(1);
            var hero = Ground.AddHero();
            AddIdle(0, 3).m_EntityData.ExcuteAttributes("HPMax", 1_000_000_000);
            hero.m_EntityData.ExcuteAttributes($"AttackSpeed% + {percent}");
            var count = 0;
            hero.Event_OnAttack += () => count++;
            Run(Minute);
            return count;
        }).ToList();
        Assert.Equal(attacks.Distinct().Order(), attacks);
    }

    [Fact]
    public void Who_changes_clothes_on_the_run_runs_on_as_large_and_invisible_as_before()
    {
        const string OtherClothes = "1001_109";
        Steer(hero, angle: 90);
        hero.m_Body!.FadeScale(2, seconds: 1);
        hero.m_Body.SetRender(false);
        hero.ChangeMainPlayerBody(OtherClothes, null);
        hero.SetHitted(new(), force: true);
        Run(60);
        Assert.Equal((OtherClothes, AnimationCtrlBase.Run), (hero.CurModelID, hero.mAniCtrlBase!.GetCurStateName()));
        Assert.Equal((2, true), (hero.m_Body.GetBodyScale(), hero.m_Body.SceneObject.Hidden));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_gives_the_hero_another_body_and_takes_it_back_first_he_is_himself_in_the_end(bool firstEndsFirst)
    {
        const string Star = "1001_109", Surfer = "1001_chonglang";
        var usual = hero.CurModelID;
        hero.WearSkillBody(Star, null);
        hero.WearSkillBody(Surfer, null);
        Assert.Equal(Surfer, hero.CurModelID);
        hero.EndSkillBody(firstEndsFirst ? Star : Surfer, null);
        Assert.Equal(firstEndsFirst ? Surfer : Star, hero.CurModelID);
        hero.EndSkillBody(firstEndsFirst ? Surfer : Star, null);
        Assert.Equal(usual, hero.CurModelID);
    }

    [Fact]
    public void Of_two_skills_that_let_the_hero_grow_the_end_of_one_leaves_him_as_large_as_the_other_makes_him()
    {
        var body = hero.m_Body!;
        body.Grow(1, 1.4f);
        body.Grow(1, 1.2f);
        Assert.Equal(1.4f, Size(), 0.01f);
        body.Grow(-1, 1.4f);
        Assert.Equal(1.2f, Size(), 0.01f);
        body.Grow(-1, 1.2f);
        Assert.Equal(1, Size(), 0.01f);

        float Size()
        {
            Run(70);
            return body.GetBodyScale();
        }
    }

    [Fact]
    public void A_fallen_hero_comes_back_as_it_was()
    {
        hero.OnReduceHP(null, -1, null, false);
        hero.Reborn_Dead();
        hero.OnReduceHP(null, -1000000, null, false);
        Assert.True(hero.GetIsDead());
        Run(30);
        Assert.Equal(AnimationCtrlBase.Dead, hero.mAniCtrlBase!.GetCurStateName());
        Assert.False(hero.m_Body!.EffectMask!.SceneObject.ActiveSelf);
        GameLogic.Release.Game.JoyEnable(true); // as any window does that closes
        Assert.False(GameLogic.Release.Game.IsJobEnable);

        hero.DoReborn(isFree: true);
        Run(30);
        Assert.Equal(hero.m_EntityData.MaxHP, hero.m_EntityData.CurrentHP);
        Assert.Equal($"{hero.m_EntityData.MaxHP}", hero.m_HPSlider!.SceneObject.FindDeep("Text_HP")!.GetComponent<Label>()!.Text);
        Assert.Equal(AnimationCtrlBase.Idle, hero.mAniCtrlBase.GetCurStateName());
        Assert.True(hero.m_Body.EffectMask.SceneObject.ActiveSelf);
        Assert.True(GameLogic.Release.Game.IsJobEnable && hero.GetColliderEnable() && hero.Coin_Absorb!.ActiveSelf);
        Clean();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Loot_flies_to_who_gets_up_only_if_it_did_before(bool didFly)
    {
        hero.SetAbsorb(didFly);
        hero.OnReduceHP(null, -1000000, null, false);
        hero.DoReborn(isFree: true);
        Assert.Equal(didFly, hero.Coin_Absorb!.ActiveSelf);
    }

    [Fact]
    public void Who_lets_nobody_see_his_life_still_does_not_when_he_gets_up()
    {
        const int PokerFace = 2001;
        hero.AddSkillInternal(PokerFace, 1);
        hero.OnReduceHP(null, -1000000, null, false);
        hero.Reborn_Dead();
        hero.DoReborn(isFree: true);
        Assert.False(IsBarShown());
        hero.RemoveSkill(PokerFace);
        Assert.True(IsBarShown());

        bool IsBarShown() => hero.m_HPSlider!.SceneObject.FindDeep("HPSlider")!.ActiveSelf;
    }

    /// <summary>One makes him a star, the other a surfer. In a season he gets up in other clothes when he falls as such.</summary>
    [Theory]
    [InlineData(17)]
    [InlineData(21)]
    public void New_clothes_stay_on_whatever_the_old_ones_had_made_of_him(int old)
    {
        const int next = 2;
        LocalSave.Instance.BattleIn_Init();
        GameLogic.MainPlayerChangeFashionInBattle(old, 1, 0, false, null);
        var usual = hero.CurModelID;
        for (var frames = 0; hero.CurModelID == usual; frames++)
        {
            Assert.InRange(frames, 0, 6000);
            if (GameLogic.Release.Entity.GetActiveEntityCount() == 0)
                AddIdle(0, 3);
            Run(1);
        }

        GameLogic.MainPlayerChangeFashionInBattle(next, 1, 0, false, null);
        Run(60);
        var character = LocalModelManager.Instance.Fashion_fashion.GetBeanById(next)!.CharID[0];
        Assert.Equal(LocalModelManager.Instance.Character_Char.GetBeanById(character)!.ModelID, hero.CurModelID);
    }

    /// <summary>A season lets him begin in it, though he wears no outfit at home.</summary>
    [Fact]
    public void In_the_outfit_that_everybody_has_he_shows_his_own_clothes()
    {
        const int villageClothes = 1;
        var save = LocalSave.Instance;
        save.BattleIn_Init();
        var clothes = LocalModelManager.Instance.Equip_equip.GetAllBeans().First(static row => row is { Position: WornPlace.Clothes, EquiModelID: > 0 });
        save.mEquip.equipsuit_box.Add(new DItem { ItemGUID = 1, ItemID = (uint)clothes.Id, StackCount = 1 }, WornPlace.Clothes);
        GameLogic.MainPlayerChangeFashionInBattle(villageClothes, 1, 0, false, null);
        Run(60);
        Assert.Equal(save.Wardrobe.ModelOf(isOther: false), hero.CurModelID);
        Assert.Equal($"{clothes.EquiModelID}", hero.CurModelID);
    }

    [Fact]
    public void A_bow_from_a_god_stays_in_his_hand_when_he_changes_clothes()
    {
        const int twigBow = 1024, itsWeapon = 8001;
        hero.AddSkillInternal(twigBow, 1);
        hero.ChangeMainPlayerBody("1001_109", null);
        Run(2);
        Assert.Equal(itsWeapon, hero.m_Weapon!.m_Data!.WeaponID);
    }

    /// <summary>The second outfit only helps, until he falls in the first one and gets up in another that has no such skill.</summary>
    [Fact]
    public void Two_taps_fire_the_skill_of_the_next_outfit_when_the_first_is_off()
    {
        const int worn = 2, helper = 3;
        GameLogic.UpdateFashionSkillInBattle(worn, isAdd: true);
        GameLogic.UpdateFashionSkillInBattle(helper, isAdd: true);
        GameLogic.UpdateFashionSkillInBattle(worn, isAdd: false);
        Run(2);
        Assert.NotNull(ScrollCircle.OnDoubleClick);
        GameLogic.UpdateFashionSkillInBattle(helper, isAdd: false);
        Run(2);
        Assert.Null(ScrollCircle.OnDoubleClick);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void An_outfit_that_he_gets_on_the_way_helps_him_whether_it_can_be_seen_or_not(int shownLook)
    {
        const int outfit = 2;
        var save = LocalSave.Instance;
        save.BattleIn_Init();
        save.CustomData[PlayerSlot.ShownLook] = shownLook;
        GameLogic.MainPlayerChangeFashionInBattle(outfit, 1, 0, false, null);
        Run(60);
        Assert.Equal(outfit, save.BattleIn!.SelfCurWearFashionID);
    }

    [Fact]
    public void A_hero_who_burned_when_he_fell_shows_the_next_fire_too()
    {
        const int Burn = 2004;
        GameLogic.SendBuff(hero, hero, Burn, 1, 0);
        var burning = Tint();
        Assert.NotEqual(Color.White, burning);
        hero.OnReduceHP(null, -1000000, null, false);
        hero.DoReborn(isFree: true);
        GameLogic.SendRemoveBuff(hero, Burn);
        Assert.Equal(Color.White, Tint());
        GameLogic.SendBuff(hero, hero, Burn, 1, 0);
        Assert.Equal(burning, Tint());

        Color Tint() => hero.m_Body!.SceneObject.GetComponent<Figure>()!.Tint;
    }

    [Fact]
    public void A_fallen_hero_stays_down_when_a_skill_that_cost_him_life_goes()
    {
        const int dewCoat = 1039;
        hero.AddSkillInternal(dewCoat, 1);
        hero.OnReduceHP(null, -1000000, null, false);
        hero.OnReduceHP(null, -1000000, null, false);
        hero.RemoveSkill(dewCoat);
        Run(30);
        Assert.True(hero.GetIsDead());
    }

    [Fact]
    public void Experience_makes_levels()
    {
        hero.m_EntityData.AddExp(130);
        Run(30);
        Assert.Equal(3, hero.m_EntityData.GetLevel());
        hero.m_EntityData.AddExp(100000);
        Assert.True(hero.m_EntityData.IsMaxLevel());
        Clean();
    }

    [Fact]
    public void The_first_offer_draws_no_skill_twice()
    {
        var offer = hero.GetFirstSkill9();
        Assert.NotEmpty(offer);
        Assert.Distinct(offer);
    }

    [Fact]
    public void A_crossbow_is_loaded_again_when_its_magazine_is_empty()
    {
        Restart(1);
        Wear(0, 1010301, []);
        var archer = Ground.AddHero();
        var filled = new List<(long Bolts, long Most)>();
        AddIdle(0, 4).m_EntityData.ExcuteAttributes("HPMax", 100000000);
        archer.OnChangeBulletNumAction += (now, most, change) =>
        {
            if (now == 0 || change > 1)
                filled.Add((now, most));
        };
        var loadingClips = new HashSet<string>();
        for (var i = 0; i < 900; i++)
        {
            Run(1);
            if (archer.m_AttackCtrl!.ReLoadBullet)
                loadingClips.Add(archer.m_AniCtrl!.GetCurRealPlayAnimationName());
        }

        Assert.Equal([(0, 12), (12, 12)], filled.Take(2));
        Assert.Equal(["CrossbowReload"], loadingClips);
    }

    [Fact]
    public void Every_weapon_that_can_be_worn_hurts()
    {
        foreach (var weapon in LocalModelManager.Instance.Equip_equip.GetAllBeans()
            .Where(row => row is { PropType: 0, Position: 0 }).ToList())
        {
            Restart(1);
            LocalSave.Instance.mEquip.equipsuit_box.Add(new() { ItemGUID = 1, ItemID = (uint)weapon.Id, StackCount = 1 }, 0);
            var archer = Ground.AddHero();
            var target = Ground.Add(3003, 0, -1)!;
            Run(200);
            Assert.True(target.m_EntityData.CurrentHP < target.m_EntityData.MaxHP, $"{weapon.Id} ({archer.m_Weapon})");
        }
    }

    private void Clean() => Assert.True(Errors.All(line => line.StartsWith("There is no ")), string.Join('\n', Errors));
}
