using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Invented players who fill the ranks beside the real ones. A player who visits one sees his equipment, his pets and his talents. All that
/// is computed from the number of the villager, and grows with the chapters that he has won.
/// </summary>
internal static class Villagers
{
    private const long FirstId = 1_000_000_000; // the ids of real characters count up from 1

    /// <summary>How many chapters the first villager has won on the first day.</summary>
    private const float FirstDayChapters = 6;

    /// <summary>The chapters grow with this power of the days: it is below 1, so they grow more and more slowly.</summary>
    private const float ChapterGrowth = 0.36f;

    private const int PortraitCount = 10;
    private const int FirstFrame = 101;
    private const int BestQuality = 5;

    /// <summary>How many chapters a villager has won before he has pets and talents.</summary>
    private const int ChaptersBeforePets = 2;

    public static IReadOnlyList<string> Names => VillagerNames.All;

    public static void Register(HandlerTable on) => on.Command(Command.CMD_FIND_OTHER_INFO, SendPlayerInfo);

    public static long IdOf(int villager) => FirstId + villager;

    /// <summary>
    /// How many chapters a villager has won. The first one is a little behind a player who plays much, the others are further behind, and
    /// none ever wins the last chapter.
    /// </summary>
    /// <param name="time">The time for which to compute it, or null for now.</param>
    public static float WonChapters(GameServer server, int villager, long? time = null)
    {
        var day = Math.Max(1, ((time ?? server.Now) - server.OpenTime) / (float)TimeOfDay.Day + 1);
        var lastChapter = server.Rules.CarnivalWeeks.GetAllBeans()
            .Where(static journey => journey.StationType == Station.Story).Max(static journey => journey.MaxStage);
        return Math.Min(FirstDayChapters * MathF.Pow(day, ChapterGrowth) * (1 - villager / 25f), lastChapter - 0.1f);
    }

    /// <summary>
    /// How far a villager has come, as ranks count it: 1000 for each chapter up to his present one, and 1 for each room of that.
    /// </summary>
    public static long ProgressScore(GameServer server, int villager, long? time = null)
    {
        const int PointsPerChapter = 1000, RoomsPerChapter = 9;
        var wonChapters = WonChapters(server, villager, time);
        var chapter = (long)wonChapters + 1;
        var room = (long)(wonChapters % 1 * RoomsPerChapter) + 1;
        return chapter * PointsPerChapter + room;
    }

    /// <summary>Writes the level and the picture of a villager or of the player into his line of the ranks.</summary>
    public static void Describe(PlayerRankClientDataBase line, Request request)
    {
        if (NumberOf(line.RankData.UniqueID) is { } villager)
        {
            line.Level = LevelOf(request.Server, villager);
            line.UseHeadPhoto = PhotoOf(villager);
            line.UseHeadBottom = FrameOf(villager);
        }
        else
        {
            line.Level = (ushort)request.Player.Progress.Level;
            line.UseHeadPhoto = request.Player.Run.Head.UseHeadPhoto;
            line.UseHeadBottom = request.Player.Run.Head.UseHeadBottom;
        }
    }

    private static void SendPlayerInfo(Request request)
    {
        var id = request.RawArgument(0);
        if (NumberOf(id) is { } villager)
            request.Session.SendPacket<PDOtherPlayerInfoResult>(PE_GET_OTHER_PLAYER_INFO_RESULT_SC,
                info => Describe(info, request.Server, villager));
        else if (request.Server.Players.GetValueOrDefault(id)?.Character is { } player)
            request.Session.SendPacket<PDOtherPlayerInfoResult>(PE_GET_OTHER_PLAYER_INFO_RESULT_SC, info => Describe(info, player));
        else
            throw new Refusal(RefusalCode.Argument, $"nobody here has the number {id}");
    }

    private static int? NumberOf(long id) => id >= FirstId && id < FirstId + Names.Count ? (int)(id - FirstId) : null;

    private static ushort LevelOf(GameServer server, int villager) =>
        (ushort)Math.Clamp(2 + (int)(WonChapters(server, villager) * 1.5f), 1, server.Rules.Character_Level.GetMaxLevel());

    private static ushort PhotoOf(int villager) => (ushort)(1 + villager * 7 % PortraitCount);

    /// <summary>The frame around the picture. Only every third villager has one.</summary>
    private static ushort FrameOf(int villager) => villager % 3 == 0 ? (ushort)(FirstFrame + villager / 3) : ushort.MaxValue;

    private static void Describe(PDOtherPlayerInfoResult info, Character player)
    {
        info.CharGUID = player.Id;
        info.CharName.SetString(player.Name);
        info.Level = (ushort)player.Progress.Level;
        info.EquipBox.CopyFrom(player.Equipment);
        info.RunData.CopyFrom(player.Run);
        info.RunData.BuildList.CopyFrom(player.Buildings.List);
        info.SettingData.CopyFrom(player.Settings);
    }

    private static void Describe(PDOtherPlayerInfoResult info, GameServer server, int villager)
    {
        var chapters = (int)WonChapters(server, villager);
        var level = LevelOf(server, villager);
        var run = info.RunData;
        info.CharGUID = IdOf(villager);
        info.CharName.SetString(Names[villager]);
        info.Level = level;
        run.Head.UseHeadPhoto = PhotoOf(villager);
        run.Head.UseHeadBottom = FrameOf(villager);
        AddEquipment(info.EquipBox.EquipBoxInfo, server, villager, Math.Clamp(1 + chapters / 4, 1, BestQuality), level);
        if (chapters < ChaptersBeforePets)
            return;
        var buildingLevel = Math.Min(1 + chapters / 4, 10);
        foreach (var type in (int[])[Building.PetHouse, Building.TalentAltar])
            run.BuildList.Add(new BuildListInfo { BuildType = type, Level = buildingLevel });
        AddPets(run, server, villager, level, buildingLevel);
        AddTalents(run, server, villager, level, buildingLevel);
    }

    private static void AddPets(DPlayerGameRunData run, GameServer server, int villager, int level, int houseLevel)
    {
        // Not all villagers begin with the same pet.
        var pets = server.Rules.Character_Baby.GetAllBeans().OrderBy(static row => row.Sort).Skip(villager % 4).Take(1 + houseLevel);
        foreach (var (index, pet) in pets.Index())
        {
            run.BabyList.Add(new DPlayerBabyInfo
            {
                BabyID = pet.BabyID,
                Level = Math.Clamp(level - index, 1, pet.UpLevelMax),
                Star = Math.Clamp(houseLevel - index, 1, pet.TalentMaxLevel),
            });
            if (index < 2)
                run.BabyCombatList.Add(pet.BabyID);
        }
    }

    private static void AddTalents(DPlayerGameRunData run, GameServer server, int villager, int level, int altarLevel)
    {
        foreach (var talent in server.Rules.Skill_slotout.GetAllBeans())
            if (talent.LockBuildLv <= altarLevel)
                run.TalentData.Add(new DPlayerTalentInfo
                {
                    TalentID = talent.GroupID,
                    GroupID = talent.GroupID,
                    Point = Math.Clamp(level / 2 - (talent.GroupID + villager) % 5, 0, talent.LevelLimit),
                });
    }

    private static void AddEquipment(DItemBox worn, GameServer server, int villager, int quality, int level)
    {
        for (var slot = 0; slot < Pieces.PlaceCount; slot++)
        {
            var candidates = server.Rules.Equip_equip.GetAllBeans()
                .Where(row => row.IsEquipment && row.Position == slot && row.Quality == quality).ToList();
            if (candidates.Count == 0)
                continue;
            var piece = candidates[villager % candidates.Count];
            var item = new DItem
            {
                ItemGUID = (ulong)(IdOf(villager) << 8) + (ulong)slot,
                ItemID = (uint)piece.Id,
                StackCount = 1,
                WearIndex = slot,
            };
            piece.WriteGiftTo(item);
            worn.Add(item, (uint)slot);
            worn.SetLevel(slot, Math.Max(0, level - 2 - slot % 3));
        }
    }
}
