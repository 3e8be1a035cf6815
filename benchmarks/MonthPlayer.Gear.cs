using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Benchmarks;

/// <summary>What he wears, and what he makes of it.</summary>
internal sealed partial class MonthPlayer
{
    private const int Places = 8, MostStars = 5, Bag = (int)ITEM_BOX_TYPE.IB_BAG, Worn = (int)ITEM_BOX_TYPE.IB_EQUIP;
    private const int Gem = 2, FirstBrightGem = 50400, ArtifactPlaces = 3;

    /// <summary>Wears the best, raises what is worn as far as it goes, and takes the rest apart.</summary>
    public void Dress()
    {
        var bag = Me.Bag;
        var worn = Me.Equipment.EquipBoxInfo;
        for (var wornSlot = 0; wornSlot < Places; wornSlot++)
        {
            var best = Things(Bag).Where(entry => Row(entry.Item) is { PropType: 0 } row && row.Position == wornSlot)
                .Select(entry => (entry.Slot, Worth: Worth(entry.Item))).DefaultIfEmpty().MaxBy(static entry => entry.Worth);
            var worthNow = worn.GetItem(wornSlot) is { } old && old.IsValid() ? Worth(old) : 0;
            if (best.Worth <= worthNow)
                continue;
            Send<PDSwapItem>(PE_ITEM_SWAP_CS, swap =>
            {
                swap.Source = new(Bag, (uint)best.Slot);
                swap.Target = new(Worn, (uint)wornSlot);
            });
            Improved.Add("piece");
        }

        Note("artifacts", TakeGifts);
        // Once nothing takes a star any more, pieces are worth more to their places than as stardust.
        var isFull = Things(Worn).All(static entry => entry.Item.Star >= MostStars);
        Note("taking apart", () =>
        {
            foreach (var (slot, item) in Things(Bag).Where(entry => Row(entry.Item)?.PropType == 0).ToList())
                if (isFull && Ask(CMD_EQUIP_SLOT_UP_STAR, Row(item)!.Position, Bag, slot))
                    Improved.Add("place's star");
                else
                {
                    takenApart.Add((ulong)item.ItemGUID);
                    Ask(CMD_EQUIP_DECOMPOSE, Bag, slot, 1);
                }
        });
        Note("stars", () =>
        {
            foreach (var (slot, item) in Things(Worn).OrderBy(static entry => entry.Item.Star).ToList())
            {
                while (Ask(CMD_EQUIP_STAR_UP, Worn, slot))
                    Improved.Add("star");
                while (Ask(CMD_EQUIP_STAGE_UP, Worn, slot, 1))
                    Improved.Add("stage");
            }
        });
        Note("places", () =>
        {
            // The lowest first, as far as there is material.
            foreach (var wornSlot in Enumerable.Range(0, Places).OrderBy(worn.GetLevel))
                while (RaisePlace(wornSlot))
                    Improved.Add("place");
        });
        Note("sockets", OpenSockets);
        Note("gems", SetGems);
        Note("artifacts", RaiseArtifacts);
    }

    private bool RaisePlace(int wornSlot)
    {
        if (Me.Equipment.EquipBoxInfo.GetItem(wornSlot) is not { } item || !item.IsValid())
            return false;
        var material = Things(Bag).FirstOrDefault(entry => entry.Item.ItemID == Row(item)!.UpgradeNeed);
        return material.Item is not null && Ask(CMD_EQUIP_SLOT_UP_LEVELUP, wornSlot, Bag, material.Slot);
    }

    /// <summary>In pieces that are worth it, as soon as their journey is there.</summary>
    private void OpenSockets()
    {
        foreach (var (slot, item) in Things(Worn).Where(static entry => entry.Item.Star >= MostStars).ToList())
            while (Ask(CMD_EQUIP_SLOT_RESET_SLOT, Worn, slot, 1))
                if (item.ItemSlots.SlotNum == 0)
                    Improved.Add("socket");
    }

    /// <summary>Three become a better one, and the best go into the sockets that are free.</summary>
    private void SetGems()
    {
        foreach (var gem in server.Rules.ItemCompound.GetAllBeans()
            .Where(static recipe => recipe is { Type: 0, MainItemID: < FirstBrightGem })
            .Select(static recipe => recipe.MainItemID).Order())
            while (Ask(CMD_ITEM_COMPOUND, gem))
                Improved.Add("gem");
        foreach (var (slot, item) in Things(Worn).ToList())
            for (var socket = 0; socket < item.ItemSlots.OpenSlotNum; socket++)
            {
                var isFree = item.ItemSlots.ItemIDList[socket] is 0 or uint.MaxValue;
                if (isFree && BestGem() is { } gem && Ask(CMD_ITEM_SLOT_INSET, Worn, slot, socket, Bag, gem))
                    Improved.Add("gem");
            }
    }

    /// <summary>Where in the bag it lies; null when there is none.</summary>
    private int? BestGem()
    {
        var gems = Things(Bag).Where(entry => Row(entry.Item)?.PropType == Gem).ToList();
        return gems.Count == 0 ? null : gems.MaxBy(entry => Row(entry.Item)!.StepLevel).Slot;
    }

    /// <summary>The workshop's places take what stars leave.</summary>
    private void RaiseArtifacts()
    {
        for (var slot = 0; slot < ArtifactPlaces; slot++)
            while (Ask(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, slot, LevelOf(slot))
                || Ask(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK, slot))
                Improved.Add("artifact's place");

        int LevelOf(int slot) => Me.Run.Artizan.UseArtizan.FirstOrNull(used => used.Slot == slot)?.Level ?? 0;
    }

    /// <summary>Pieces that nobody wears have gifts in them.</summary>
    private void TakeGifts()
    {
        foreach (var artifact in server.Rules.Artizan.GetAllBeans())
        {
            if (Me.Run.Artizan.Artizan.Find(new ArtizanEquipData { ID = artifact.ID }) >= 0)
                continue;
            var piece = Things(Bag).FirstOrDefault(entry =>
                artifact.EquipSet?.Any(series => series.IntValue == Row(entry.Item)?.GroupID) == true);
            if (piece.Item is not null && Ask(GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL, Bag, piece.Slot, artifact.ID, 0))
                Improved.Add("artifact");
        }
    }

    private IEnumerable<(int Slot, DItem Item)> Things(int box) =>
        (box == Bag ? Me.Bag : Me.Equipment.EquipBoxInfo).GetItemList().Index()
            .Where(static entry => entry.Item.IsValid()).Take(box == Bag ? int.MaxValue : Places);

    private Equip_equip? Row(DItem item) => server.Rules.Equip_equip.GetBeanById((int)item.ItemID);

    /// <summary>Without its stars: what they have cost comes back.</summary>
    private int Worth(DItem item)
    {
        var plain = new DItem();
        plain.CopyFrom(item);
        plain.Star = 0;
        plain.UpDateEquipFight(server.Rules);
        return plain.GetEquipFight(server.Rules);
    }
}
