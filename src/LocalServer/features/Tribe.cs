using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The buildings of the tribe. Building a level takes time. A building produces until its store is full.</summary>
internal static class Tribe
{
    private const int LastBuilding = Building.StoreHouse;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP, Build);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_SPEED_UP, SpeedUp);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE, CompleteLevel);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, Collect);
    }

    /// <summary>Whether a building has a next level, and the levels of the player and of other buildings suffice for it.</summary>
    public static bool CanLevelUp(GameServer server, Character player, BuildListInfo building)
    {
        var levels = server.Rules.BuildList.GetBuildDictByType(building.BuildType);
        return levels.ContainsKey(building.Level + 1) && levels.TryGetValue(building.Level, out var row)
            && player.Progress.Level >= row.PlayerLevel
            && row.BuildLevelUpCond.All(other => player.Buildings.LevelOf(other.Key) >= other.Value);
    }

    /// <summary>Gives the player what he needs to try a building that he has just built.</summary>
    public static void GiveStarterGoods(Request request, int building)
    {
        if (building == Building.PetHouse)
            Pets.GiveStarterGoods(request);
        else if (building == Building.TalentAltar)
            Talents.GiveStarterGoods(request);
        else if (building == Building.Forge)
            Smithy.GiveStarterGoods(request);
    }

    /// <summary>Adds the buildings that the player doesn't have yet, at level 0, and lets the others produce.</summary>
    public static void AddMissingBuildings(GameServer server, Character player)
    {
        foreach (var row in server.Rules.BuildList.GetAllBeans())
            if (row.BuildLevel == 0 && player.Buildings.List.Find(new BuildListInfo { BuildType = row.BuildType }) < 0)
                player.Buildings.List.Add(new BuildListInfo { BuildType = row.BuildType, UpdateTime = (int)server.Now });
        FillStores(server, player);
    }

    /// <summary>Puts into the stores what the buildings have made since the last time, and tells the player if he is online.</summary>
    public static void FillStores(GameServer server, Character player, Session? session = null)
    {
        foreach (var building in player.Buildings.List.AsSpan())
            if (TryProduce(server, building))
                session?.SendResult(Result.CMD_BUILD_AUTO_PRODUCT, building.BuildType, building.UpdateTime, building.ValueList[0], 0, 0);
    }

    /// <summary>Computes what a building makes in a number of hours at its present level.</summary>
    public static List<LocalSave.RewardData> ProductionOf(Request request, int building, int hours)
    {
        var level = request.Player.Buildings.LevelOf(building);
        if (building == Building.HuntingGround && level > 0)
            return Hunts.DrawFinds(request, hours * TimeOfDay.Hour);
        if (ProductOf(building) is not { } product
            || request.Server.Rules.BuildList.GetBuildDictByType(building).GetValueOrDefault(level) is not { RewardCycleTime: > 0 } row)
            throw new Refusal(RefusalCode.Closed, $"building {building} makes nothing yet");
        return [new(Rewards.Money, product, hours * TimeOfDay.Hour * row.RewardValue / row.RewardCycleTime)];
    }

    private static void Build(Request request)
    {
        var (building, row) = FindBuilding(request);
        if (building.LevelUpTime != 0)
            throw new Refusal(RefusalCode.Argument, $"building {building.BuildType} is being built");
        if (!request.Server.Rules.BuildList.GetBuildDictByType(building.BuildType).ContainsKey(building.Level + 1))
            throw new Refusal(RefusalCode.Highest, $"building {building.BuildType} has no level after {building.Level}");
        if (!CanLevelUp(request.Server, request.Player, building))
            throw new Refusal(RefusalCode.Closed, $"building {building.BuildType} waits for the player's level or for another one");
        request.Pay(row.Costs.Costs());
        FillStores(request.Server, request.Player, request.Session);
        building.LevelUpTime = (int)request.Server.Now + Math.Max(row.BuildLevelUpTime, 0);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP, building.BuildType, building.LevelUpTime);
    }

    private static void SpeedUp(Request request)
    {
        var (building, _) = FindBuilding(request);
        if (building.LevelUpTime == 0)
            throw new Refusal(RefusalCode.NotDone, $"building {building.BuildType} is not being built");
        var secondsLeft = building.LevelUpTime - (int)request.Server.Now;
        // The building may have been completed while the player's request was on its way. Then he pays nothing.
        if (secondsLeft > 0)
        {
            request.Pay(Currency.Diamonds, request.Server.Rules.BuildSpeedUp_Model.PriceOf(secondsLeft));
            building.LevelUpTime = (int)request.Server.Now;
        }

        request.AnswerValues(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_SPEED_UP, building.BuildType, building.LevelUpTime);
    }

    private static void CompleteLevel(Request request)
    {
        var (building, _) = FindBuilding(request);
        if (building.LevelUpTime == 0 || request.Server.Now < building.LevelUpTime)
            throw new Refusal(RefusalCode.TooEarly, $"building {building.BuildType} is not done");
        // The building produces from the moment when the level was completed, not from the player's visit. Hunters never stopped, so their
        // time runs on.
        if (building.BuildType != Building.HuntingGround || building.Level == 0)
            building.UpdateTime = building.LevelUpTime;
        building.Level++;
        building.LevelUpTime = 0;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE, building.BuildType, building.Level, building.UpdateTime);
        if (building.Level == 1)
            GiveStarterGoods(request, building.BuildType);
    }

    private static void Collect(Request request)
    {
        var (building, _) = FindBuilding(request);
        if (building.BuildType == Building.HuntingGround)
            Hunts.Collect(request, building);
        else
        {
            if (ProductOf(building.BuildType) is not { } product || building.ValueList[0] <= 0)
                throw new Refusal(RefusalCode.TooEarly, $"building {building.BuildType} has nothing to collect");
            var stored = building.ValueList[0];
            request.Credit(product, stored + request.HarvestBonus(stored));
            building.ValueList.Set(0, 0);
        }

        request.AnswerValues(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, building.BuildType, building.UpdateTime);
    }

    private static (BuildListInfo Building, BuildList Row) FindBuilding(Request request)
    {
        var type = request.Argument(1, max: LastBuilding);
        var buildings = request.Player.Buildings.List;
        var building = buildings.FirstOrNull(entry => entry.BuildType == type);
        return building is not null && request.Server.Rules.BuildList.GetBuildDictByType(type).TryGetValue(building.Level, out var row)
            ? (building, row)
            : throw new Refusal(RefusalCode.Closed, $"the tribe has no building {type}");
    }

    /// <summary>Puts into a building's store what it has made, and returns whether that was anything.</summary>
    private static bool TryProduce(GameServer server, BuildListInfo building)
    {
        var levels = server.Rules.BuildList.GetBuildDictByType(building.BuildType);
        if (building.LevelUpTime != 0 || building.BuildType == Building.HuntingGround
            || levels.GetValueOrDefault(building.Level) is not { RewardCycleTime: > 0 } row)
            return false;
        var cycles = ((int)server.Now - building.UpdateTime) / row.RewardCycleTime;
        if (cycles <= 0)
            return false;
        building.UpdateTime += cycles * row.RewardCycleTime;
        building.ValueList.Set(0, (int)Math.Min(building.ValueList[0] + (long)cycles * row.RewardValue, row.ValueNum));
        return true;
    }

    /// <summary>The currency that a building makes. The hunting ground has none: hunters bring items.</summary>
    private static int? ProductOf(int building) => building switch
    {
        Building.ChiefsHut => Currency.Stamina,
        Building.LumberMill => Currency.WoodKeys,
        Building.Quarry => Currency.StoneKeys,
        Building.PetHouse => Currency.PetFood,
        Building.TalentAltar => Currency.TalentKeys,
        Building.Forge => Currency.ForgeKeys,
        _ => null,
    };
}
