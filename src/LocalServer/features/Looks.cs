using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Portraits, frames, wings and clothes. The player unlocks each for its price, and wears one of each kind.</summary>
internal static class Looks
{
    /// <summary>What the player has chosen to show, as <see cref="PlayerSlot.ShownLook"/> keeps it.</summary>
    public const int ShowsFashion = 0, ShowsWardrobe = 2;

    private const ushort None = ushort.MaxValue;
    private const int FrameType = 1; // a type of the table Head

    public static void Register(HandlerTable on)
    {
        foreach (var look in (Look[])[new Portrait(), new Wings(), new Clothes()])
        {
            on.Command(look.Unlock, request => Unlock(request, look));
            on.Command(look.Wear, request => Wear(request, look));
        }
    }

    /// <summary>Gives a character all portraits and frames that are free.</summary>
    public static void GiveFreePortraits(GameServer server, Character player)
    {
        foreach (var row in server.Rules.Head.GetAllBeans().Where(static row => row is { IsOpen: 1, ConsumeSet: null or [] }))
        {
            var portrait = new HeadInfo { HeadID = (ushort)row.ID };
            var owned = new Portrait().OwnedLooks(player.Run.Head, row.Type);
            if (owned.Find(portrait) < 0)
                owned.Add(portrait);
        }
    }

    /// <summary>Changes whether the hero is shown in his fashion or in clothes from the wardrobe.</summary>
    public static void SetShownLook(Request request, int look)
    {
        if (request.Player.Settings.CustomData[PlayerSlot.ShownLook] == look)
            return;
        request.Player.Settings.CustomData[PlayerSlot.ShownLook] = look;
        request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, PlayerSlot.ShownLook, look, 0);
    }

    private static void Unlock(Request request, Look look)
    {
        var (id, row) = ReadRow(request, look.Table);
        var kind = row.GetInt("Type", 0);
        var owned = look.OwnedLooks(request.Player.Run.Head, kind);
        if (owned.Find(new HeadInfo { HeadID = id }) >= 0)
            throw new Refusal(RefusalCode.Taken, $"{look.Table} {id} is open");
        if (row.GetInt("IsOpen", 0) != 1)
            throw new Refusal(RefusalCode.Closed, $"{look.Table} {id} cannot be had");
        request.Pay(row.GetDBCList("ConsumeSet").Costs());
        owned.Add(new HeadInfo { HeadID = id });
        request.AnswerValues(look.Unlock, id, kind);
    }

    private static void Wear(Request request, Look look)
    {
        var (id, row) = ReadRow(request, look.Table);
        var kind = row.GetInt("Type", 0);
        var isWorn = request.FlagArgument(2);
        if (look.OwnedLooks(request.Player.Run.Head, kind).Find(new HeadInfo { HeadID = id }) < 0)
            throw new Refusal(RefusalCode.NotDone, $"{look.Table} {id} is not the player's");
        look.Use(request.Player.Run.Head, kind, isWorn ? id : None);
        if (look is Clothes)
            SetShownLook(request, isWorn ? ShowsWardrobe : ShowsFashion);
        request.Answer(look.Wear, id, isWorn ? 1 : 0, 0, 0, 0, kind);
    }

    /// <summary>The look that a request names; it is refused when there is none.</summary>
    private static (ushort Id, RowData Row) ReadRow(Request request, string table)
    {
        var id = (ushort)request.Argument(1, max: None - 1);
        return (id, request.Server.Rules.Store.GetRow(table, id) ?? throw new Refusal(RefusalCode.Closed, $"{table} has no {id}"));
    }

    /// <summary>A kind of looks, of which the player wears one.</summary>
    private abstract class Look(string table, GAME_BUILD_LIST_OPTION_TYPE unlock, GAME_BUILD_LIST_OPTION_TYPE wear)
    {
        public string Table => table;

        public GAME_BUILD_LIST_OPTION_TYPE Unlock => unlock;

        public GAME_BUILD_LIST_OPTION_TYPE Wear => wear;

        /// <summary>The looks that a player owns.</summary>
        /// <param name="kind">The type of the row. Only portraits have several.</param>
        public abstract CustomArray<HeadInfo> OwnedLooks(HeadData head, int kind);

        /// <summary>Puts a look on, or takes it off.</summary>
        /// <inheritdoc cref="OwnedLooks"/>
        public abstract void Use(HeadData head, int kind, ushort id);
    }

    /// <summary>A portrait, or a frame around it.</summary>
    private sealed class Portrait() : Look("Head", GAME_BUILD_LIST_OPTION_HEAD_LOCK, GAME_BUILD_LIST_OPTION_HEAD_USE)
    {
        public override CustomArray<HeadInfo> OwnedLooks(HeadData head, int kind) =>
            kind == FrameType ? head.HeadBottomList : head.HeadPhotoList;

        public override void Use(HeadData head, int kind, ushort id)
        {
            if (kind == FrameType)
                head.UseHeadBottom = id;
            else
                head.UseHeadPhoto = id;
        }
    }

    private sealed class Wings() : Look("Wing", GAME_BUILD_LIST_OPTION_HEAD_WING_LOCK, GAME_BUILD_LIST_OPTION_HEAD_WING_USE)
    {
        public override CustomArray<HeadInfo> OwnedLooks(HeadData head, int kind) => head.HeadWingList;

        public override void Use(HeadData head, int kind, ushort id) => head.UseHeadWing = id;
    }

    private sealed class Clothes()
        : Look("Wardrobe", GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_LOCK, GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_USE)
    {
        public override CustomArray<HeadInfo> OwnedLooks(HeadData head, int kind) => head.WardrobeList;

        public override void Use(HeadData head, int kind, ushort id) => head.UseWardrobeID = id;
    }
}
