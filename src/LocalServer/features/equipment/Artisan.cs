using ClientLogic.Data;
using ClientLogic.GameCommon;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>
/// The workshop takes the gift (the special skill) out of a piece of equipment. The gift becomes an artifact, which the player wears in one
/// of three places, or it moves to another piece. The places for artifacts are raised by levels, with a stage after every few of them.
/// </summary>
internal static class Artisan
{
    /// <summary>A gift only moves between pieces of at least this <see cref="Equip_equip.StepLevel"/>.</summary>
    private const int MinStepToMove = 5;

    private const ushort None = ushort.MaxValue;

    public static void Register(HandlerTable on)
    {
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, RaiseSlot);
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK, RaiseStage);
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL, TakeOutArtifact);
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL, Wear);
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL, TakeOffArtifact);
        AddCommand(GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD, TakeHandbookGift);
        AddCommand(GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL, MoveGift);

        void AddCommand(GAME_BUILD_LIST_OPTION_TYPE option, Action<Request> work) => on.Command(option, request =>
        {
            CheckBuilt(request);
            work(request);
        });
    }

    /// <summary>Refuses work in the workshop before it is built.</summary>
    public static void CheckBuilt(Request request)
    {
        if (request.Player.Buildings.LevelOf(Building.Workshop) < 1)
            throw new Refusal(RefusalCode.Closed, "the workshop is not built");
    }

    private static void RaiseSlot(Request request)
    {
        var (slot, row) = FindSlot(request, request.Argument(1, max: byte.MaxValue - 1));
        if (slot.Level >= row.MaxLevel || request.RawArgument(2) != slot.Level || NextStage(slot, row) is not null)
            throw new Refusal(RefusalCode.Highest, $"place {slot.Slot} does not rise from level {slot.Level}");
        request.Pay(row.UpSet.EntriesAt(slot.Level).Costs());
        slot.Level++;
        StoreSlot(request, slot);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, slot.Slot, slot.Level);
    }

    private static void RaiseStage(Request request)
    {
        var (slot, row) = FindSlot(request, request.Argument(1, max: byte.MaxValue - 1));
        if (NextStage(slot, row) is not { } stage || CountArtifacts(request, slot.Slot) < (row.Up2Set2.EntryAt(stage)?.IntValue ?? 0))
            throw new Refusal(RefusalCode.NotDone, $"place {slot.Slot} takes no stage at level {slot.Level}");
        request.Pay(row.Up2Set.EntriesAt(stage).Costs());
        slot.TopLevel = (ushort)stage;
        StoreSlot(request, slot);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK, slot.Slot, stage);
    }

    private static void Wear(Request request)
    {
        var artifactID = request.Argument(1, max: None - 1);
        var slot = FindSlot(request, FindArtifact(request, artifactID).EquipSlot).Slot;
        if (slot.Level == 0 || request.Player.Run.Artizan.Artizan.Find(new ArtizanEquipData { ID = artifactID }) < 0)
            throw new Refusal(RefusalCode.NotDone, $"artifact {artifactID} cannot be worn yet");
        slot.SlotUseID = (ushort)artifactID;
        StoreSlot(request, slot);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL, 0, artifactID, slot.Slot);
    }

    private static void TakeOffArtifact(Request request)
    {
        var slot = FindSlot(request, request.Argument(1, max: byte.MaxValue - 1)).Slot;
        if (slot.SlotUseID == None)
            throw new Refusal(RefusalCode.NotDone, $"nothing is worn at place {slot.Slot}");
        slot.SlotUseID = None;
        StoreSlot(request, slot);
        request.Answer(GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL, slot.Slot);
    }

    private static void TakeHandbookGift(Request request)
    {
        var giftID = request.Argument(1);
        var artisan = request.Player.Run.Artizan;
        var row = request.Server.Rules.ArtizanHandbook.GetBeanById(giftID)
            ?? throw new Refusal(RefusalCode.Argument, $"the handbook has no gift {giftID}");
        if (artisan.HandBookFlag[row.Flag])
            throw new Refusal(RefusalCode.Taken, $"gift {giftID} is taken");
        if (artisan.Artizan.AsSpan().Length < row.NeedUnitNum)
            throw new Refusal(RefusalCode.NotDone, $"gift {giftID} needs {row.NeedUnitNum} artifacts");
        artisan.HandBookFlag[row.Flag] = true;
        request.GiveWithMessage(Rewards.Read(row.RewardSet));
        request.AnswerValues(GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD, 0, row.Flag);
    }

    /// <summary>
    /// Takes the gift out of a piece, which is used up. If the player has this artifact already, he may choose to keep the old one. Then he
    /// keeps the piece too.
    /// </summary>
    private static void TakeOutArtifact(Request request)
    {
        request.ExpectArgument(1, Pieces.Bag);
        var item = request.Item(1);
        var artifactID = request.Argument(3, max: None - 1);
        var keepsOld = request.FlagArgument(4);
        var artifacts = request.Player.Run.Artizan.Artizan;
        var row = FindArtifact(request, artifactID);
        if (request.RowOf(item) is not { IsEquipment: true } piece || row.EquipSet?.Any(entry => entry.IntValue == piece.GroupID) != true)
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} does not hold artifact {artifactID}");
        if (FindSlot(request, row.EquipSlot).Slot.Level == 0)
            throw new Refusal(RefusalCode.NotDone, $"there is no place for artifact {artifactID} yet");
        var index = artifacts.Find(new ArtizanEquipData { ID = artifactID });
        if (index < 0 || !keepsOld)
        {
            item.CheckCanUseUp();
            request.Pay(row.ConsumeMatSet.Costs());
            var artifact = new ArtizanEquipData { ID = artifactID, ItemID = item.ItemID };
            artifact.EquipSkData.SkillParam.CopyFrom(item.Skills.SkillParam);
            if (index < 0)
                artifacts.Add(artifact);
            else
                artifacts[index].CopyFrom(artifact);
            index = artifacts.Find(artifact);
            Goods.TakeAt(request, (int)request.RawArgument(2), 1);
        }

        var strengths = artifacts[index].EquipSkData.SkillParam;
        request.Answer(GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL, 0, 0, artifactID, keepsOld ? 1 : 0,
            0, artifacts[index].ItemID, strengths[0], strengths[1], strengths[2]);
    }

    /// <summary>
    /// Moves a gift to another piece of the same series. The old piece is taken apart, and the player gets what it gives.
    /// </summary>
    private static void MoveGift(Request request)
    {
        request.ExpectArgument(2, Pieces.Bag);
        request.ExpectArgument(4, Pieces.Bag);
        var row = request.Server.Rules.ArtizanGodSkill.GetBeanById(request.Argument(1));
        var from = request.Item(2);
        var to = request.Item(4);
        var fromRow = request.RowOf(from);
        var toRow = request.RowOf(to);
        var areAlike = from != to && fromRow.GroupID == toRow.GroupID;
        var areGoodEnough = Math.Min(fromRow.StepLevel, toRow.StepLevel) >= MinStepToMove;
        if (row is null || !areAlike || !areGoodEnough || !row.EquipSet.Contains(fromRow.GroupID))
            throw new Refusal(RefusalCode.Item, $"the gift of {from.ItemID} does not move to {to.ItemID}");
        from.CheckCanUseUp();
        request.Pay(row.ConsumeMatSet.Costs());
        to.Skills.CopyFrom(from.Skills);
        Goods.TakeAt(request, (int)request.RawArgument(3), 1);
        foreach (var (currency, amount) in fromRow.DecomposeMoney ?? [])
            request.Credit(currency, amount, Rewards.ShownAsMessage);
        var strengths = to.Skills.SkillParam;
        request.Answer(GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL, 0, 0, 0,
            request.RawArgument(4), request.RawArgument(5), 0, strengths[0], strengths[1], strengths[2]);
    }

    private static Artizan FindArtifact(Request request, int id) =>
        request.Server.Rules.Artizan.GetBeanById(id) ?? throw new Refusal(RefusalCode.Argument, $"there is no artifact {id}");

    /// <summary>
    /// Finds a place for artifacts, and its row. A place that was never raised has no record yet: then a new one is returned, which
    /// <see cref="StoreSlot"/> adds.
    /// </summary>
    private static (ArtizanSlotData Slot, ArtizanLevel Row) FindSlot(Request request, int slotNumber)
    {
        if (request.Server.Rules.ArtizanLevel.GetBeanById(slotNumber) is not { IsOpen: 1 } row)
            throw new Refusal(RefusalCode.Closed, $"place {slotNumber} is closed");
        var slot = request.Player.Run.Artizan.UseArtizan.FirstOrNull(used => used.Slot == slotNumber);
        return (slot ?? new ArtizanSlotData { Slot = (byte)slotNumber }, row);
    }

    private static void StoreSlot(Request request, ArtizanSlotData slot)
    {
        if (request.Player.Run.Artizan.UseArtizan.Find(slot) < 0)
            request.Player.Run.Artizan.UseArtizan.Add(slot);
    }

    /// <summary>The stage that the place has to take before its next level, or null when none is due.</summary>
    private static int? NextStage(ArtizanSlotData slot, ArtizanLevel row)
    {
        foreach (var stage in row.Prop2Set ?? [])
            if (slot.TopLevel < stage.KeyInt && stage.KeyInt <= slot.Level)
                return stage.KeyInt;
        return null;
    }

    /// <summary>Counts the artifacts that the player has for a place.</summary>
    private static int CountArtifacts(Request request, int slot) =>
        request.Player.Run.Artizan.Artizan.ToArray()
            .Count(artifact => request.Server.Rules.Artizan.GetBeanById(artifact.ID)?.EquipSlot == slot);
}
