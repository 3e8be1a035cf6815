using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.BABY_OPTION;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Benchmarks;

/// <summary>The battles beside the chapters, and what they buy.</summary>
internal sealed partial class MonthPlayer
{
    private const int HeroRoadLevel = 11, Dream = (int)STATION_TYPE.SECRET, Gods = 8;
    private const double Harder = 1.3, WorthATry = 0.3, StarFactor = 1.17;

    public bool IsOnHeroRoad => Me.Progress.Level >= HeroRoadLevel;

    /// <summary>One battle of each event that is open: that of a season and a dream cost nothing.</summary>
    public void PlayEvents()
    {
        foreach (var season in SeasonEdition.All)
            if (Me.Events.IsOpen(season.Play))
                PlaySeason(season.Mode);
        foreach (var defence in (DefenceEdition[])[DefenceEdition.First, DefenceEdition.Second])
            if (Me.Events.IsOpen(defence.Battle))
                Defend(defence.Mode);
        if (Me.Run.IsSecretFreeTime(server.Now))
            PlayDream();
        Note("exchange", Exchange);
    }

    /// <summary>Plays what lies beside the chapters, as far as it is open.</summary>
    /// <param name="isEager">He plays all tries of the day, and the hero road; others one try of each.</param>
    public void PlayBeside(bool isEager)
    {
        Note("trails", () =>
        {
            // The hardest that his level opens, as often as the day allows.
            foreach (var kind in server.Rules.Stage_Level_activity.GetDifficults())
                if (kind.Activities.FindLast(trail => trail.LevelCondition <= Me.Progress.Level) is { } trail)
                    for (var tries = isEager ? trail.Number : 1; tries > 0; tries--)
                        Follow(trail);
        });
        Note("dares", () =>
        {
            var dare = Stage_Level_activity.BeforeChallenges + 1 + Me.Memory.Challenges;
            while (server.Rules.Stage_Level_activity.GetBeanById(dare) is { IsChallenge: true } row
                && Ask(GAME_BEHAVIOR_GET_REWARD_PICKUP, dare, row.MaxLayer, 0))
                dare++;
        });
        if (!isEager || !IsOnHeroRoad)
            return;
        var road = Math.Max(1, Me.Run.GetWeeksInfo(HeroRoad, Me.Run.GetMaxWeeks(HeroRoad))?.CurStage ?? 1);
        var odds = ChanceIn(road, Harder);
        if (odds > WorthATry)
            Fight("hero road", HeroRoad, road, odds);
    }

    private void Follow(Stage_Level_activity trail)
    {
        const int Begins = 0, GoesOn = 1, Ends = 2;
        for (var layer = 0; layer <= trail.MaxLayer; layer++)
        {
            var step = layer == trail.MaxLayer ? Ends : GoesOn;
            Ask(GAME_BEHAVIOR_GET_REWARD_PICKUP, trail.ID, layer, layer == 0 ? Begins : step);
        }
    }

    private void PlaySeason(int mode)
    {
        var run = Me.Run;
        var week = run.GetMaxWeeks(mode);
        if (server.Rules.CarnivalWeeks.GetConf(mode, week) is not { } row)
            return;
        var stage = run.GetWeeksInfo(mode, week).CurStage;
        if (stage > row.MaxStage)
            return;
        var strength = ChapterPlayer.StrengthOf(stage) * Math.Pow(StarFactor, run.SeasonGameStar.SeasonStar);
        var chapter = Enumerable.Range(1, Chapter).LastOrDefault(chapter => ChapterPlayer.StrengthOf(chapter) <= strength, 1);
        Fight("season", mode, stage, ChanceIn(chapter));
    }

    private void Defend(int mode)
    {
        if (server.Rules.CarnivalWeeks.GetConf(mode, Me.Run.GetMaxWeeks(mode)) is not { } round)
            return; // he has won them all
        var stage = round.BeginStageIndex;
        Fight("defence", mode, stage, ChanceIn(server.Rules.Stage_Level_stagechapter.GetComparableChapter(stage)));
        Note("defence", () =>
        {
            Ask(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, mode);
            foreach (var level in server.Rules.GuardTribeRenownLevel.GetAllBeans().Where(static level => level.Type == 0))
                Ask(CMD_GUARD_TRIBE_RENOWN_GET_REWARD, 0, level.Level);
        });
    }

    /// <summary>As much mischief as the next reward wants.</summary>
    private void PlayDream()
    {
        var next = Enumerable.Range(0, server.Rules.Gods_PunishReward.GetAllBeans().Count)
            .FirstOrDefault(step => !Me.Run.SkillGodsRewardList[step], -1);
        if (next < 0 || server.Rules.Gods_Punish.GetAllBeans().Find(dream => dream.Punish > next) is not { } row)
            return;
        var odds = ChanceIn(server.Rules.Stage_Level_stagechapter.GetComparableChapter(row.StageID), Harder);
        if (odds <= WorthATry)
            return;
        Ask(CMD_CARNIVAL_WEEKS_SWITCH, row.ID, Dream);
        Ask(GAME_BEHAVIOR_SKILL_GODS_START);
        for (var god = 1; god <= Gods; god++)
            while (Me.Run.GodPunishValue <= next && Ask(GAME_BEHAVIOR_SKILL_GODS, god, 1))
            {
            }

        if (Fight("dreams", Dream, row.StageID, odds) == true)
            Note("dreams", () => Ask(GAME_BEHAVIOR_SKILL_GODS_GET_REWARD, next));
    }

    /// <summary>The god at the end of the realm teaches those who fight. Now and then one has to be helped before it learns on.</summary>
    private void TeachPets()
    {
        foreach (var pet in Me.Run.BabyCombatList.ToArray().Where(static pet => pet > 0))
            while (Ask(CMD_BABY_LEVEL_STAR, pet) || Ask(CMD_BABY_OPTION, (int)BABY_OPTION_TALENT_UP_LEVEL, pet))
                Improved.Add("pet");
    }

    /// <summary>Buys what makes him stronger with the goods of events, the dearest first.</summary>
    private void Exchange()
    {
        foreach (var offer in server.Rules.FestivalShop.GetAllBeans())
        {
            var price = offer.ConsumeSet.Costs();
            var canPay = price is { Count: > 0 } && price.TrueForAll(cost => cost.type == (int)PropType.eCurrency
                && cost.id != Currency.Diamonds && Me.Purse.GetAmount(cost.id) >= cost.count);
            var isUseful = offer.RewardList.Rewards().TrueForAll(gift => gift.type == (int)PropType.eCurrency
                || server.Rules.Equip_equip.GetBeanById(gift.id) is { PropType: < 6 or 8 });
            while (canPay && isUseful && Ask(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, -1, offer.ID, 1))
            {
            }
        }
    }
}
