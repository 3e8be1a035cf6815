using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Portraits with their frames, wings and clothes: each is unlocked for its price, and one of each kind is worn.</summary>
internal static class Looks
{
    private const ushort None = ushort.MaxValue;
    private const int Frame = 1;

    public const int ShowsFashion = 0, ShowsWardrobe = 2;

    public static void Register(HandlerTable on)
    {
        Add(on, "Head", GAME_BUILD_LIST_OPTION_HEAD_LOCK, GAME_BUILD_LIST_OPTION_HEAD_USE,
            (head, kind) => kind == Frame ? head.HeadBottomList : head.HeadPhotoList,
            (head, kind, id) => _ = kind == Frame ? head.UseHeadBottom = id : head.UseHeadPhoto = id);
        Add(on, "Wing", GAME_BUILD_LIST_OPTION_HEAD_WING_LOCK, GAME_BUILD_LIST_OPTION_HEAD_WING_USE,
            (head, _) => head.HeadWingList, (head, _, id) => head.UseHeadWing = id);
        Add(on, "Wardrobe", GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_LOCK, GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_USE,
            (head, _) => head.WardrobeList, (head, _, id) => head.UseWardrobeID = id,
            static (r, isWorn) => Show(r, isWorn ? ShowsWardrobe : ShowsFashion));
    }

    /// <summary>What costs nothing is everybody's from the start.</summary>
    public static void Hand(GameServer server, Character player)
    {
        foreach (var row in server.Rules.Head.GetAllBeans().Where(static row => row is { IsOpen: 1, ConsumeSet: null or [] }))
            if ((row.Type == Frame ? player.Run.Head.HeadBottomList : player.Run.Head.HeadPhotoList) is var mine
                && mine.Find(new HeadInfo { HeadID = (ushort)row.ID }) < 0)
                mine.Add(new HeadInfo { HeadID = (ushort)row.ID });
    }

    /// <summary>The hero shows what he has put on last, until the player chooses otherwise.</summary>
    public static void Show(Request r, int look)
    {
        if (r.Player.Settings.CustomData[PlayerSlot.Look] != look)
            r.Answer(Told.CMD_UPDATE_CUSTOM_DATA, PlayerSlot.Look, r.Player.Settings.CustomData[PlayerSlot.Look] = look, 0);
    }

    private static void Add(HandlerTable on, string table, GAME_BUILD_LIST_OPTION_TYPE unlock, GAME_BUILD_LIST_OPTION_TYPE wear,
        Func<HeadData, int, CustomArray<HeadInfo>> owned, Action<HeadData, int, ushort> use, Action<Request, bool>? worn = null)
    {
        on.Command(unlock, r =>
        {
            var (id, row) = Row(r, table);
            var kind = row.GetInt("Type", 0);
            var list = owned(r.Player.Run.Head, kind);
            if (list.Find(new HeadInfo { HeadID = id }) >= 0)
                throw new Refusal(RefusalCode.Taken, $"{table} {id} is open");
            if (row.GetInt("IsOpen", 0) != 1)
                throw new Refusal(RefusalCode.Closed, $"{table} {id} cannot be had");
            r.Pay(row.GetDBCList("ConsumeSet").Costs());
            list.Add(new HeadInfo { HeadID = id });
            r.Answer(unlock, id, 0, 0, 0, 0, kind);
        });
        on.Command(wear, r =>
        {
            var (id, row) = Row(r, table);
            var kind = row.GetInt("Type", 0);
            var isWorn = r.Flag(2);
            if (owned(r.Player.Run.Head, kind).Find(new HeadInfo { HeadID = id }) < 0)
                throw new Refusal(RefusalCode.NotDone, $"{table} {id} is not the player's");
            use(r.Player.Run.Head, kind, isWorn ? id : None);
            worn?.Invoke(r, isWorn);
            r.Answer(wear, id, isWorn ? 1 : 0, 0, 0, 0, kind);
        });
    }

    private static (ushort Id, RowData Row) Row(Request r, string table)
    {
        var id = (ushort)r.Number(1, 0, None - 1);
        return (id, r.Server.Rules.Store.GetRow(table, id) ?? throw new Refusal(RefusalCode.Closed, $"{table} has no {id}"));
    }
}
