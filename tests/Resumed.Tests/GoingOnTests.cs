using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Heroes;
using Screens.Shared;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Runs that were interrupted go on as they were, and nothing that waited for the player is lost.</summary>
public sealed class GoingOnTests : RunTest
{
    private const int BigHeart = 1000021;

    /// <summary>A sample: <c>./bench runs</c> closes the game on all of them.</summary>
    public static TheoryData<int> SomeGroups =>
        [.. Enumerable.Range(0, SameHero.Groups).Where(static group => group % 8 == 0 || group >= SameHero.Groups - 2)];

    /// <summary>What is taught goes before the question whether to go on, and takes its place.</summary>
    [Fact]
    public void The_guide_costs_nobody_the_battle_that_waits()
    {
        SetOff();
        StartAgain();
        Play("click enterGameButton\nwait CheckBattleIn 20\nrun 1");
        GameLogic.Hold.Guide.ShowGuideChat(35, canTapToClose: true, 0, 2);
        Play("run 1");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
        Play("wait CheckBattleIn 10\nrun 0.5\nclick Button_Sure\nwait Battle\nrun 5");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
    }

    [Fact]
    public void The_training_ground_is_left_for_good()
    {
        ComeHomeWith(static player => player.Progress.Level = 60);
        Assert.True(new ModeStart(STATION_TYPE.TRAINING).Begin(14000));
        Play("wait Battle\nrun 3");
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
    }

    /// <summary>It was paid, and the game stopped before its first room.</summary>
    [Fact]
    public void A_battle_that_nobody_fought_is_begun_again_and_counts_once()
    {
        ComeHome();
        Play("day 11\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        for (var i = 0; i < 300 && !Me.Journey.IsRunning; i++)
            Loop.RunFrame();
        StartAgain();
        Play("day 11\nclick enterGameButton\nwait Main 20\nrun 8");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 3");
        Assert.Equal((1, 1), (Me.Run.GuardTribe.JoinTimes, LocalSave.Instance.RunData.GuardTribe.JoinTimes));
    }

    [Fact]
    public void Who_lets_the_question_lie_until_the_defence_is_over_hears_so()
    {
        ComeHome();
        Play("day 11\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4");
        StartAgain();
        Play("day 11\nclick enterGameButton\nwait CheckBattleIn 20\nrun 1\nday 20\nrun 2\nclick CheckBattleIn/Button_Sure");
        Read("It is over");
    }

    [Fact]
    public void Who_comes_back_when_the_defence_is_over_hears_so()
    {
        ComeHome();
        Play("day 11\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4");
        StartAgain();
        Play("day 20\nrun 1\nclick enterGameButton\nwait CreateName 20\nrun 0.5\ntype Name_InputField Acorn\nclick TrueButton\nrun 1.5");
        Read("It is over");
        Assert.False(Record.bHaveBattle);
    }

    [Fact]
    public void Who_falls_in_the_room_in_which_he_has_gone_on_is_told_how_far_he_came()
    {
        SetOff();
        PlayUntil(static () => Map.RoomID == 2 && Foes() > 0);
        ComeBack();
        Assert.Equal(1, GameLogic.Hold.BattleData.GetLayer());
    }

    /// <summary>A season's outfit is put on before the first room.</summary>
    [Fact]
    public void What_the_hero_puts_on_for_his_very_first_battle_stays_on()
    {
        const int outfit = 7;
        ComeHome();
        Record.SelfCurWearFashionID = outfit;
        LocalSave.Instance.Resumption.Begin();
        Assert.Equal(outfit, Record.SelfCurWearFashionID);
    }

    [Fact]
    public void Who_goes_on_can_no_longer_give_up()
    {
        ComeHome();
        EnterRoom();
        Hero.DoLearnSkill(BigHeart, -1);
        Record.Refresh();
        StartAgain();
        Play("click enterGameButton\nwait CheckBattleIn 20\nrun 1");
        IsLineSlow = true;
        Play("click CheckBattleIn/Button_Sure\nrun 0.2\nclick CheckBattleIn/Button_Refuse\nrun 0.2");
        IsLineSlow = false;
        Play("run 5");
        Assert.True(Hero.IsSkillActive(BigHeart));
    }

    [Fact]
    public void A_run_that_goes_on_has_the_same_hero()
    {
        const int Stronger = 8, RobeOfOak = 1021004;
        SetOff();
        Hero.DoLearnSkill(RobeOfOak, -1);
        var robe = RobeSize();
        Hero.mGodSpringPrice[Stronger] = 0;
        Hero.mGodSpringBuy[Stronger] = false;
        var weak = Hero.m_EntityData.attribute.AttackValue.Value;
        Play("open 103\nrun 1\nclick itemParent[0]/Button_Buy\nrun 1\nclose 103\nrun 1");
        var strong = Hero.m_EntityData.attribute.AttackValue.Value;
        Assert.True(strong > weak);
        var plain = Hero.m_EntityData.MaxHP;
        Hero.DoLearnSkill(BigHeart, -1);
        Hero.OnReduceHP(null, -100, null, false);
        Record.Refresh();
        var most = Hero.m_EntityData.MaxHP;
        var life = Hero.m_EntityData.CurrentHP;
        Assert.True(most > plain);
        for (var again = 0; again < 2; again++)
        {
            StartAgain();
            Play(GoOn);
            Assert.True(Hero.IsSkillActive(BigHeart));
            Assert.Equal((most, life, strong, robe),
                (Hero.m_EntityData.MaxHP, Hero.m_EntityData.CurrentHP, Hero.m_EntityData.attribute.AttackValue.Value, RobeSize()));
        }

        static long RobeSize() => Hero.m_EntityData.GetArgs<long>("SkillAlone1021004", "absorbvalue");
    }

    [Fact]
    public void What_the_hero_had_before_the_game_was_closed_is_no_news()
    {
        SetOff();
        Hero.DoLearnSkill(BigHeart, -1);
        Record.Refresh();
        StartAgain();
        Play("click enterGameButton\nwait CheckBattleIn 20\nrun 1\nclick Button_Sure\nwait Battle\nrun 0.5");
        Assert.DoesNotContain(Singletons.Get<Scene>().Objects,
            static node => node.ActiveInHierarchy && node.GetComponent<HPChanger>() is not null);
    }

    /// <summary>The mode lies in another file, which is written later.</summary>
    [Fact]
    public void A_battle_that_was_killed_in_its_first_second_goes_on_in_its_own_mode()
    {
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.ELITE).Begin(1));
        Play("wait Battle\nrun 4");
        LocalSave.Instance.SaveExtra.isHeroMode = Station.Story;
        LocalSave.Instance.SaveExtra.Refresh();
        ComeBack();
        Assert.Equal(STATION_TYPE.ELITE, GameLogic.Hold.BattleData.Station);
    }

    [Fact]
    public void A_skill_that_works_once_in_a_run_waits_for_its_moment_and_is_used_up_once()
    {
        const int frontRowSeat = 9000391;
        SetOff();
        Hero.AddSkillBaby(frontRowSeat, 1);
        ComeBack();
        Assert.False(Hero.NeedFilterSkill(frontRowSeat));
        Hero.AddSkillOverLying(frontRowSeat, 1);
        Hero.OnInBossRoom!();
        for (var left = 2; left > 0; left--)
        {
            PlayUntil(static () => Foes() > 0);
            Assert.Equal(left, Hero.m_EntityData.GetProtectCount());
            Strike(1);
            ComeBack();
            Hero.AddSkillBaby(frontRowSeat, 1); // whoever has it from a pet gets it again
        }

        Assert.Equal(0, Hero.m_EntityData.GetProtectCount());
        Assert.True(Hero.NeedFilterSkill(frontRowSeat));
    }

    /// <summary>One blessing that he waits for, and one that he has.</summary>
    [Fact]
    public void The_wizards_blessings_count_as_learned_after_the_game_was_closed()
    {
        const int wetBoots = 1001010, numbFingers = 1001011, breakfast = 1001044, laces = 1001045;
        SetOff();
        Promise(wetBoots, breakfast);
        Promise(numbFingers, laces);
        LocalSave.Instance.DoorSkills.ReplaceSkill(wetBoots);
        var learned = Learned();
        Assert.Contains(breakfast, learned);
        Assert.Contains(laces, learned);
        ComeBack();
        Assert.Equal(learned, Learned());

        static void Promise(int curse, int blessing)
        {
            Hero.DoLearnSkill(curse, blessing);
            Hero.AddSkill(curse, 1, blessing);
        }

        static IEnumerable<int> Learned() => [.. Hero.GetLearnSkill().Keys.Order()];
    }

    [Fact]
    public void What_a_skill_has_counted_is_in_sight_after_the_game_was_closed()
    {
        const int charmingWig = 9003015;
        SetOff();
        Hero.DoLearnSkill(charmingWig, -1);
        LocalSave.Instance.Notes["SkillAlone9003015"] = 4;
        Record.Refresh();
        ComeBack();
        Play("expect EquipSkillScroll/NumText 4");
    }

    [Fact]
    public void Each_life_that_is_left_is_there_after_the_game_was_closed()
    {
        const int secondSummer = 1021010, phoenixSlippers = 9003003;
        SetOff();
        Hero.AddSkill(secondSummer);
        Hero.AddSkill(phoenixSlippers);
        for (var lives = 2; lives >= 0; lives--)
        {
            PlayUntil(static () => Foes() > 0);
            Strike(20 * Hero.m_EntityData.MaxHP);
            Assert.Equal(lives == 0, Hero.GetIsDead());
            if (lives > 0)
                ComeBack();
        }
    }

    [Fact]
    public void Who_gets_up_is_as_healthy_as_he_came_into_the_room_though_the_game_was_closed_there()
    {
        const int phoenixSlippers = 9003003;
        SetOff();
        Hero.AddSkill(phoenixSlippers);
        PlayUntil(static () => Foes() > 0);
        Strike(Hero.m_EntityData.CurrentHP / 2);
        Record.Refresh();
        ComeBack();
        Assert.InRange(Hero.m_EntityData.GetHPPercent(), 0, 0.6f);
        Strike(20 * Hero.m_EntityData.MaxHP);
        Play("run 4");
        Assert.InRange(Hero.m_EntityData.GetHPPercent(), 0.9f, 1);
    }

    [Theory]
    [MemberData(nameof(SomeGroups))]
    public void Whatever_the_hero_has_learned_or_wears_he_is_the_same_after_the_game_was_closed(int group)
    {
        Play("click enterGameButton\nwait Main 20\nrun 1");
        Assert.Empty(new SameHero(Play, () =>
        {
            StartAgain();
            Play("click enterGameButton\nwait Main 20");
        }).Changes(group));
    }

    /// <summary>All skills at once that hold hits off from the moment that he has them.</summary>
    [Fact]
    public void Nothing_that_held_hits_off_is_whole_again_because_the_game_was_closed()
    {
        SetOff();
        var guards = LocalModelManager.Instance.Skill_skill.GetAllBeans().Select(static row => row.SkillID).Where(static skill =>
        {
            var before = Guard().Sum();
            Hero.AddSkillOverLying(skill, 1);
            var isGuard = Guard().Sum() > before;
            Hero.RemoveSkillOverLying(skill);
            return isGuard;
        }).ToList();
        Assert.NotEmpty(guards);
        ComeBack();
        foreach (var skill in guards)
            Hero.AddSkill(skill);
        PlayUntil(static () => Foes() > 0);
        var whole = Guard();
        for (var hits = 0; hits < 3; hits++)
            Strike(whole.Max() / 4);
        var left = Guard();
        Assert.True(left.Sum() < whole.Sum());
        ComeBack();
        Assert.All(Guard().Zip(left), static guard => Assert.InRange(guard.First, 0, guard.Second));

        static long[] Guard()
        {
            var data = Hero.m_EntityData;
            return
            [
                data.GetProtectCount(), data.Shield_CurrentCount, data.Shield_CurrentHitValue,
                data.GetAbsorb_CurrentHitValue(), data.GetSuitAbsorb_CurrentHitValue(),
            ];
        }
    }

    /// <summary>The rooms of some islands give every hero a big heart.</summary>
    [Fact]
    public void A_season_makes_nobody_healthier_because_the_game_was_closed()
    {
        var day = SetOff(STATION_TYPE.SEASON);
        var island = LocalModelManager.Instance.Level_main.GetAllBeans()
            .First(static room => room.SeasonTID?.Any(static skill => skill.KeyInt == BigHeart) == true);
        Record.mEnterSceneIds[$"{Map.StagetID}_{Map.RoomID}"] = island.ID;
        Record.Refresh();
        ComeBackToSeason();
        Assert.Contains(BigHeart, Hero.GetSeasonSkills().Select(static skill => skill.m_Data.SkillID));
        var health = (Hero.m_EntityData.CurrentHP, Hero.m_EntityData.MaxHP);
        ComeBackToSeason();
        Assert.Equal(health, (Hero.m_EntityData.CurrentHP, Hero.m_EntityData.MaxHP));

        void ComeBackToSeason()
        {
            StartAgain();
            Play($"day {day}\n{GoOn}");
        }
    }

    /// <summary>What a late supper leaves over lies on his bar until a hit has eaten it.</summary>
    [Fact]
    public void A_shield_that_lasts_is_there_after_the_game_was_closed()
    {
        const int lastingShield = (int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_4;
        SetOff();
        PlayUntil(static () => Foes() > 0);
        Hero.m_EntityData.UpdateDamageAbsorptionShield(lastingShield, 100_000);
        Strike(30);
        var left = Hero.m_EntityData.GetDamageAbsorptionShieldValue(lastingShield);
        Assert.InRange(left, 1, 99_999);
        ComeBack();
        Assert.InRange(Hero.m_EntityData.GetDamageAbsorptionShieldValue(lastingShield), left - Hero.m_EntityData.MaxHP, left);
    }

    /// <summary>What he drank heals for twenty seconds, and no longer because the game is closed in between.</summary>
    [Fact]
    public void A_hot_bath_is_over_once()
    {
        const int hotBath = 9000203;
        SetOff();
        Hero.AddSkill(hotBath);
        Play("run 21");
        Hero.OnReduceHP(null, -Hero.m_EntityData.MaxHP / 2, null, false);
        Record.Refresh();
        ComeBack();
        var life = Hero.m_EntityData.CurrentHP;
        Play("run 3");
        Assert.Equal(life, Hero.m_EntityData.CurrentHP);
    }

    [Fact]
    public void The_screen_shows_whose_skills_the_hero_has()
    {
        SetOff();
        Hero.DoLearnSkill(BigHeart, -1);
        var icons = Icons();
        Assert.NotEqual(0, icons);
        ComeBack();
        Assert.Equal(icons, Icons());

        static int Icons()
        {
            var row = WindowUI.GetView(WindowID_Battle)!.FindDeep("GodIconTran")!.Transform;
            return Enumerable.Range(0, row.ChildCount).Count(icon => row.GetChild(icon).SceneObject.ActiveSelf);
        }
    }

    private static void Strike(long damage) =>
        GameLogic.SendHit_Skill(Hero, GameLogic.Release.Entity.GetEntities().First(static foe => !foe.IsSelf), -damage, 0);

    /// <summary>The stage is won, but the result was not shown.</summary>
    [Fact]
    public void A_feat_counts_though_the_game_is_closed_behind_the_last_boss()
    {
        const int manyMonsters = 3003, last = 10;
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.NORMAL) { Feat = manyMonsters }.Begin(1));
        Play("wait Battle\nrun 4");
        PlayUntil(AreDoorsOpen);
        Leap(last);
        PlayUntil(static () => Foes() > 0);
        while (Foes() > 0)
        {
            GameLogic.Release.Entity.KillAllMonster();
            Play("run 1");
        }

        Assert.False(WindowUI.IsWindowOpened(WindowID_GameOver));
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 1");
        Assert.True(LocalSave.Instance.Achieve_Get(manyMonsters).currentcount > 0);
    }
}
