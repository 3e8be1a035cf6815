using Qel.Util;
using TableTool;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The equipment that is found in chapters. The first pieces are the same for everyone, and later ones are random.</summary>
internal static class Finds
{
    /// <summary>Draws the player's next find.</summary>
    /// <param name="firstStep">The row of the table of steps with which a chapter begins.</param>
    public static IEnumerable<RewardData> Draw(Request request, int firstStep)
    {
        var steps = request.Server.Rules.Drop_FakeDrop;
        var findsInStep = request.Player.Progress.Finds++;
        var step = steps.GetBeanById(firstStep);
        // Each step holds for RandNum finds; the last one leads to itself.
        while (step is not null && findsInStep >= step.RandNum && step.JumpDrop != step.ID)
        {
            findsInStep -= step.RandNum;
            step = steps.GetBeanById(step.JumpDrop);
        }

        return step is null ? [] : DrawFresh(request, step.DropID);
    }

    /// <summary>Draws the goods of a drop. The same piece again is no joy: instead of one that the player has, luck tries once more.</summary>
    public static IEnumerable<RewardData> DrawFresh(Request request, int drop)
    {
        List<RewardData> finds = [.. Drops.Open(request, drop)];
        return finds.Exists(find => IsOwned(request, find)) ? Drops.Open(request, drop) : finds;
    }

    /// <summary>By how much more often the player finds equipment. Talents, soul skills of pets and worn pieces add to it.</summary>
    public static float ExtraFindRate(Request request)
    {
        var rules = request.Server.Rules;
        var run = request.Player.Run;
        var texts = new List<string>();
        var attributes = new List<Goods_goods.GoodData>();
        foreach (var talent in run.TalentData.AsSpan())
            if (talent.Point > 0)
                texts.AddRange(rules.Skill_slotout.GetAttributes(talent.GroupID, talent.Point));
        foreach (var soul in run.BabyData.BabySoulSkillList.AsSpan())
            foreach (var entry in rules.BabySoul.GetBeanById(soul.SkillID)?.Attributes ?? [])
                if (entry.KeyInt == soul.Level)
                    texts.AddRange(Utils.ParseStringToString(entry.StrValue) ?? []);
        foreach (var item in request.Player.Equipment.EquipBoxInfo.GetItemList())
            if (item.IsValid())
                rules.EquipAttr_Fight.GetEquipAttributes(item, attributes, excludeExtProp: false);
        attributes.AddRange(Goods_goods.GetGoodDatas(texts));
        var bonus = attributes.Where(static attribute => attribute.goodType == "EquipDrop%").Sum(static attribute => attribute.value);
        return bonus / 10000; // the tables write 1% as 100
    }

    /// <summary>Whether the player has the same piece of equipment already, in his bag or worn.</summary>
    private static bool IsOwned(Request request, RewardData find) =>
        find.type == Rewards.Item && request.Server.Rules.Equip_equip.GetBeanById(find.id)?.IsEquipment == true
        && request.Player.Bag.GetItemList().Concat(request.Player.Equipment.EquipBoxInfo.GetItemList())
            .Any(item => item.IsValid() && item.ItemID == find.id);
}
