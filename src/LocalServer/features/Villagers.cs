using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The people who stand in the ranks beside the player. Whoever visits one sees what
/// he wears, his pets and his talents: they grow with the chapters that he has won.
/// </summary>
internal static class Villagers
{
    private const long FirstId = 1_000_000_000; // characters count from 1

    /// <summary>Chapters that are won on the first day, and how the days after it add to them.</summary>
    private const float FirstDay = 6, Slower = 0.36f;

    private const int Portraits = 10, Frames = 101, BestGear = 5;

    /// <summary>How many chapters a villager has won before he has pets and talents.</summary>
    private const int HouseAfter = 2;

    public static IReadOnlyList<string> Names => VillagerNames.All;

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_FIND_OTHER_INFO, Visit);

    public static long IdOf(int number) => FirstId + number;

    /// <summary>
    /// How many chapters one has won by now. The first of them keeps a little behind an eager player, and none ever wins the last chapter.
    /// </summary>
    /// <param name="time">Another time than now.</param>
    public static float Chapters(GameServer server, int number, long? time = null)
    {
        var day = Math.Max(1, ((time ?? server.Now) - server.OpenTime) / (float)TimeOfDay.Day + 1);
        var last = server.Rules.CarnivalWeeks.GetAllBeans()
            .Where(static week => week.StationType == Station.Story).Max(static week => week.MaxStage);
        return Math.Min(FirstDay * MathF.Pow(day, Slower) * (1 - number / 25f), last - 0.1f);
    }

    /// <summary>The chapter that he is in, in thousands, and how many of its rooms he has seen.</summary>
    public static long Way(GameServer server, int number, long? time = null)
    {
        var won = Chapters(server, number, time);
        return 1000 * ((long)won + 1) + (long)(won % 1 * 9) + 1;
    }

    /// <summary>What a line of the ranks shows of him beside his name.</summary>
    public static void Describe(PlayerRankClientDataBase line, Request r)
    {
        if (NumberOf(line.RankData.UniqueID) is { } number)
        {
            line.Level = LevelOf(r.Server, number);
            line.UseHeadPhoto = Photo(number);
            line.UseHeadBottom = Frame(number);
        }
        else
        {
            line.Level = (ushort)r.Player.Progress.Level;
            line.UseHeadPhoto = r.Player.Run.Head.UseHeadPhoto;
            line.UseHeadBottom = r.Player.Run.Head.UseHeadBottom;
        }
    }

    private static void Visit(Request r)
    {
        var id = r.Raw(0);
        if (NumberOf(id) is { } number)
            r.Session.Tell<PDOtherPlayerInfoResult>(PE_GET_OTHER_PLAYER_INFO_RESULT_SC, a => Describe(a, r.Server, number));
        else if (r.Server.Players.GetValueOrDefault(id)?.Character is { } player)
            r.Session.Tell<PDOtherPlayerInfoResult>(PE_GET_OTHER_PLAYER_INFO_RESULT_SC, a => Describe(a, player));
        else
            throw new Refusal(RefusalCode.Argument, $"nobody here has the number {id}");
    }

    private static int? NumberOf(long id) => id >= FirstId && id < FirstId + Names.Count ? (int)(id - FirstId) : null;

    private static ushort LevelOf(GameServer server, int number) =>
        (ushort)Math.Clamp(2 + (int)(Chapters(server, number) * 1.5f), 1, server.Rules.Character_Level.GetMaxLevel());

    private static ushort Photo(int number) => (ushort)(1 + number * 7 % Portraits);

    private static ushort Frame(int number) => number % 3 == 0 ? (ushort)(Frames + number / 3) : ushort.MaxValue;

    private static void Describe(PDOtherPlayerInfoResult a, Character player)
    {
        a.CharGUID = player.Id;
        a.CharName.SetString(player.Name);
        a.Level = (ushort)player.Progress.Level;
        a.EquipBox.CopyFrom(player.Equipment);
        a.RunData.CopyFrom(player.Run);
        a.RunData.BuildList.CopyFrom(player.Buildings.List);
        a.SettingData.CopyFrom(player.Settings);
    }

    private static void Describe(PDOtherPlayerInfoResult a, GameServer server, int number)
    {
        var chapters = (int)Chapters(server, number);
        var level = LevelOf(server, number);
        var run = a.RunData;
        a.CharGUID = IdOf(number);
        a.CharName.SetString(Names[number]);
        a.Level = level;
        run.Head.UseHeadPhoto = Photo(number);
        run.Head.UseHeadBottom = Frame(number);
        Dress(a.EquipBox.EquipBoxInfo, server, number, Math.Clamp(1 + chapters / 4, 1, BestGear), level);
        if (chapters < HouseAfter)
            return;
        var building = Math.Min(1 + chapters / 4, 10);
        foreach (var type in (int[])[Building.PetHouse, Building.TalentAltar])
            run.BuildList.Add(new BuildListInfo { BuildType = type, Level = building });
        foreach (var (index, pet) in server.Rules.Character_Baby.GetAllBeans()
            .OrderBy(static row => row.Sort).Skip(number % 4).Take(1 + building).Index())
        {
            run.BabyList.Add(new DPlayerBabyInfo
            {
                BabyID = pet.BabyID,
                Level = Math.Clamp(level - index, 1, pet.UpLevelMax),
                Star = Math.Clamp(building - index, 0, pet.TalentMaxLevel),
            });
            if (index < 2)
                run.BabyCombatList.Add(pet.BabyID);
        }

        foreach (var talent in server.Rules.Skill_slotout.GetAllBeans())
            if (talent.LockBuildLv <= building)
                run.TalentData.Add(new DPlayerTalentInfo
                {
                    TalentID = talent.GroupID,
                    GroupID = talent.GroupID,
                    Point = Math.Clamp(level / 2 - (talent.GroupID + number) % 5, 0, talent.LevelLimit),
                });
    }

    private static void Dress(DItemBox worn, GameServer server, int number, int quality, int level)
    {
        for (var slot = 0; slot < Pieces.Places; slot++)
        {
            var choice = server.Rules.Equip_equip.GetAllBeans()
                .Where(row => row.IsEquipment && row.Position == slot && row.Quality == quality).ToList();
            if (choice.Count == 0)
                continue;
            var piece = choice[number % choice.Count];
            var item = new DItem
            {
                ItemGUID = (ulong)(IdOf(number) << 8) + (ulong)slot,
                ItemID = (uint)piece.Id,
                StackCount = 1,
                WearIndex = slot,
            };
            piece.TeachTo(item);
            worn.Add(item, (uint)slot);
            worn.SetLevel(slot, Math.Max(0, level - 2 - slot % 3));
        }
    }
}
