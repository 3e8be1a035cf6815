/*
 * Carries out the commands that give a player money, goods, levels, buildings, dishes and pet
 * stars without the usual price or wait. Register ties each command to a handler, and each handler
 * calls CheckIsMaster before it reads or changes anything. The handlers then change the player's
 * data directly or through helpers such as Levels and Payments. Where a handler writes the data
 * itself, it sends the new values in its answer, so a changed field and its answer must be kept in
 * step.
 */
using ClientLogic.Data;
using static ClientLogic.GameCommon.BABY_OPTION;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The commands of game masters. They are refused for all other players.</summary>
internal static class Masters
{
    /// <summary>
    /// MaxAmount bounds a single gift of money or experience and fits an int. MaxLessons is no
    /// bound, but the value that the lesson command sets.
    /// </summary>
    private const int MaxAmount = 1_000_000_000, MaxLessons = 99;
    private const int LastBuilding = 15;
    private const int DiamondsPerLeaf = 25; // as in the smallest heap of the stall

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_GM_CREATE_CURRENTY, request =>
        {
            CheckIsMaster(request);
            var amount = request.Argument(1, max: MaxAmount);
            request.Credit(request.Argument(2, min: 1, max: CurrencyHelper.CharCurrencyNum - 1), amount);
            var isBought = request.RawArgument(3) == 1;
            // Money marked as bought also counts as a payment, in whole leaves but at least one:
            // 130 gives 5, and 10 gives 1 instead of 0.
            if (isBought && amount > 0)
                Payments.Count(request, leaves: Math.Max(1, amount / DiamondsPerLeaf), cubes: 0);
        });
        on.Command(Command.CMD_GM_CREATE_ITEM, request =>
        {
            CheckIsMaster(request);
            request.Give(Rewards.Item, request.Argument(0, min: 1), request.Argument(1, min: 1, max: 9999));
        });
        on.Command(Command.CMD_GM_LEVEL_UP, request =>
        {
            CheckIsMaster(request);
            var levels = request.Server.Rules.Character_Level;
            var progress = request.Player.Progress;
            var level = request.Argument(0, min: 1, max: levels.GetMaxLevel());
            // Each level on the way brings what it does for other players: the celebration lists it all.
            var missingExperience = 0;
            // From level 3 to 6 this adds up the experience of levels 3, 4 and 5. For a level at
            // or below the present one the loop does not run and the sum stays 0.
            for (var passed = progress.Level; passed < level; passed++)
                missingExperience += levels.GetExp(passed);
            // On the way up the level stays as it is here, since AddExperience has to raise it. On
            // the way down it is lowered at once. The experience starts from 0 in both cases, or
            // the remainder would be added to the sum and overshoot the level.
            progress.Level = Math.Min(progress.Level, level);
            progress.Exp = 0;
            Levels.AddExperience(request, missingExperience);
        });
        on.Command(Command.CMD_GM_ADD_EXP, request =>
        {
            CheckIsMaster(request);
            Levels.AddExperience(request, request.Argument(0, min: 1, max: MaxAmount));
        });
        on.Command(GAME_BUILD_LIST_OPTION_OPEN_BUILD, Build);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_GM_RESET_PRODUCT_TIME, AddDayOfWork);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_COOKING_PRODUCTION, Cook);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_COOKING_USE, Eat);
        on.Command(BABY_OPTION_GM_SET_STAR_LV, SetPetStars);
        on.Command(BABY_OPTION_GM_SET_STAR_COUNT, request =>
        {
            CheckIsMaster(request);
            request.Player.Run.BabyLevelUpTalentTimes = MaxLessons;
            request.AnswerValues(BABY_OPTION_GM_SET_STAR_COUNT, 0, MaxLessons);
        });
    }

    /// <summary>
    /// Throws, so a handler that calls it first stops before it has changed anything. HasMasters
    /// belongs to the server, so the outcome is the same for all its players.
    /// </summary>
    private static void CheckIsMaster(Request request)
    {
        if (!request.Server.HasMasters)
            throw new Refusal(RefusalCode.NoMaster, "only a game master may do this");
    }

    /// <summary>Builds a building at once.</summary>
    private static void Build(Request request)
    {
        CheckIsMaster(request);
        var buildings = request.Player.Buildings.List;
        var type = request.Argument(1, max: LastBuilding);
        var index = buildings.Find(new BuildListInfo { BuildType = type });
        // The list must already hold an entry for the building, at level 0. A negative index means
        // there is none, and a level above 0 means that it stands.
        if (index < 0 || buildings[index].Level > 0)
            throw new Refusal(RefusalCode.Taken, $"there is no place for building {type}, or it stands");
        var building = buildings[index];
        building.Level = 1;
        building.LevelUpTime = 0;
        // Production is counted from this clock, so it must start now and not at an older time.
        building.UpdateTime = (int)request.Server.Now;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_OPEN_BUILD, type, index, building.UpdateTime);
        Tribe.GiveStarterGoods(request, type);
    }

    /// <summary>Moves the clocks of all buildings back by a day, so that they have a day's production.</summary>
    private static void AddDayOfWork(Request request)
    {
        CheckIsMaster(request);
        // The clocks are set to one day before now, whatever they showed. Using the command twice
        // therefore does not give two days, and a clock that is older still moves forward.
        var dayAgo = (int)(request.Server.Now - TimeOfDay.Day);
        foreach (var building in request.Player.Buildings.List.AsSpan())
            building.UpdateTime = dayAgo;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_BUILD_GM_RESET_PRODUCT_TIME, 0, dayAgo);
    }

    /// <summary>Cooks a dish. It is done at once, since the kitchen has no cooking times yet.</summary>
    private static void Cook(Request request)
    {
        CheckIsMaster(request);
        var kitchen = request.Player.Run.CookingBox;
        var wanted = new BuildCookingInfo { CookingID = request.Argument(2) };
        // A dish that is already listed is used again, even with none left. Only a new one needs
        // room, and Add gives a negative index when there is none.
        var index = kitchen.CookingList.Find(wanted);
        if (index < 0)
            index = kitchen.CookingList.Add(wanted);
        if (index < 0)
            throw new Refusal(RefusalCode.BagFull, "the kitchen has no room for another dish");
        var dish = kitchen.CookingList[index];
        // CookingNum goes up before the first answer and HaveNum only before the second, so the
        // client hears of the start and then of the finished dish. With 2 in stock, the second
        // answer says 3.
        kitchen.CookingNum++;
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_COOKING_PRODUCTION, request.RawArgument(1),
            dish.CookingID, 0, 0, 0, request.Server.Now, index, kitchen.CookingNum);
        dish.HaveNum++;
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_COOKING_COMPLETE,
            request.RawArgument(1), 0, dish.CookingID, dish.HaveNum, kitchen.CookingNum);
    }

    private static void Eat(Request request)
    {
        CheckIsMaster(request);
        var id = request.Argument(2);
        // Refuses both a dish that is not listed and one with none left. Eating the last one
        // leaves its entry at 0, where Cook finds it again.
        if (request.Player.Run.CookingBox.CookingList.FirstOrNull(dish => dish.CookingID == id) is not { HaveNum: > 0 } dish)
            throw new Refusal(RefusalCode.Item, $"there is no dish {id}");
        dish.HaveNum--;
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_COOKING_USE, request.RawArgument(1), id, 0, 0, 0, dish.HaveNum);
    }

    private static void SetPetStars(Request request)
    {
        CheckIsMaster(request);
        var (pet, row) = Pets.OwnedPet(request, 1);
        // The table row of this pet sets the highest star. The star must be stored before
        // CompleteBonds is called, so that the bonds are judged by the new value. The number of
        // lessons is sent unchanged, as none is used up.
        pet.Star = (byte)request.Argument(2, min: 1, max: row.TalentMaxLevel);
        request.Answer(Result.CMD_BABY_LEVEL_STAR, pet.BabyID, pet.Level, pet.Star, 1, request.Player.Run.BabyLevelUpTalentTimes);
        Bonds.CompleteBonds(request.Server, request.Player, request.Session);
    }
}
