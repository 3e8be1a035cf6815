using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.BABY_OPTION;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Lessons for pets. The god of the hunt gives a few after the last room of the realm, and more for diamonds. With some luck a lesson
/// raises the ability of a pet.
/// </summary>
internal static class PetLessons
{
    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_BABY_LEVEL_STAR, Learn);
        on.Command(BABY_OPTION_BUY_TALENT_TIMES, request =>
        {
            var run = request.Player.Run;
            if (!request.Player.Journey.IsRunning || run.BuyBabyLevelUpTalentTimes >= request.Server.Constant(Tuning.MaxBlessings))
                throw new Refusal(RefusalCode.SoldOut, $"{run.BuyBabyLevelUpTalentTimes} blessings were bought");
            if (!run.BabyList.ToArray().Any(pet => PetRules.CanLearnMore(pet, request.Server.Rules.Character_Baby)))
                throw new Refusal(RefusalCode.Highest, "no pet has anything left to learn");
            request.Pay(Currency.Diamonds, request.Server.Constant(Tuning.BlessingPrice));
            run.BuyBabyLevelUpTalentTimes++;
            GiveLessons(request);
        });
    }

    /// <summary>Gives the lessons for the last room of the realm. Lessons that are left from the visit before are not lost.</summary>
    public static void GiveRealmLessons(Request request)
    {
        request.Player.Run.BuyBabyLevelUpTalentTimes = 0;
        GiveLessons(request);
    }

    private static void GiveLessons(Request request)
    {
        var run = request.Player.Run;
        run.BabyLevelUpTalentTimes += request.Server.Constant(Tuning.LessonsPerBlessing);
        request.AnswerValues(BABY_OPTION_BUY_TALENT_TIMES, id: 0, run.BabyLevelUpTalentTimes, run.BuyBabyLevelUpTalentTimes);
    }

    private static void Learn(Request request)
    {
        var (pet, row) = Pets.OwnedPet(request, 0);
        var run = request.Player.Run;
        var rules = request.Server.Rules;
        if (run.BabyLevelUpTalentTimes < 1)
            throw new Refusal(RefusalCode.SoldOut, "no lesson is left");
        if (pet.Star >= row.TalentMaxLevel || PetRules.DueTalentAbility(pet, row) is not null)
            throw new Refusal(RefusalCode.Highest, $"pet {pet.BabyID} does not learn at ability {pet.Star}");
        run.BabyLevelUpTalentTimes--;
        var soulBonus = new PetSouls(rules, run.BabyData).HomeBonusOf(PetSouls.SurerLessons);
        var isLearned = request.Player.Draw(1, 100) <= PetRules.LessonChance(rules.Character_Baby, pet, run.GodPunishValue, soulBonus);
        if (isLearned)
            pet.Star++;
        request.Answer(Result.CMD_BABY_LEVEL_STAR, pet.BabyID, pet.Level, pet.Star, isLearned ? 1 : 0, run.BabyLevelUpTalentTimes);
        if (!isLearned)
            return;
        request.Count(Deed.PetTalent);
        Bonds.CompleteBonds(request.Server, request.Player, request.Session);
    }
}
