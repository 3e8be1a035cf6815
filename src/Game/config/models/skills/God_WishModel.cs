using Game.Battle;

namespace TableTool;

/// <summary>Which wishes the god of wishes offers.</summary>
public sealed class God_WishModel(LocalModelManager tables) : LocalModel<God_Wish, int>(tables)
{
    /// <summary>How many gods a hero can follow.</summary>
    public const int MaxSkillGodNum = 3;

    private const int AnotherGodWish = 1, BetterSkillWish = 3, SkillOfThisGodWish = 5;

    /// <summary>The gods that the hero follows and, as long as there is room for more, those behind the doors so far.</summary>
    public List<int> GetNextRoomGodList()
    {
        if (Tables.Player.Run is not { } run)
            return [];
        var gods = run.SkillGodList.ToList();
        if (gods.Count >= MaxSkillGodNum)
            return gods;
        foreach (var (room, child) in run.m_RoomConfigList.Zip(run.m_RoomChildList))
            if (SkillGiver.IsGod(Tables.RoomConfig.GetSkillRoomChildKey(room, child)) && !gods.Contains(child))
                gods.Add(child);
        return gods;
    }

    /// <summary>The gods from whom the hero can still learn.</summary>
    public List<int> LearenSkillTypeList()
    {
        if (GetBeanById(AnotherGodWish) is not { } wish || Tables.RoomConfig.GetBeanById(wish.RoomID) is not { ChildID.Count: > 0 } room)
            return [];
        var allowed = Tables.Battle.GodTypes;
        var gods = GetNextRoomGodList();
        IEnumerable<int> offered = allowed.Count == 0 ? room.ChildID : allowed;
        if (gods.Count >= MaxSkillGodNum)
        {
            // The gods behind the doors are too many to follow them all: only those count whom the hero follows already.
            if (gods.Count > MaxSkillGodNum)
                gods = Tables.Player.Run!.SkillGodList;
            offered = gods.Where(god => allowed.Count == 0 || allowed.Contains(god));
        }

        return [.. offered.Where(god => CanLearn(Tables.RoomConfig.GetSkillRoomChildKey(wish.RoomID, god))).Distinct()];
    }

    /// <summary>The wishes that would have an effect now.</summary>
    public List<God_Wish> GetGodWishList(List<int> canUpSkillList) =>
    [
        .. GetAllBeans().Where(wish => wish.ID switch
        {
            AnotherGodWish => LearenSkillTypeList().Count > 0,
            BetterSkillWish => canUpSkillList.Count > 0,
            SkillOfThisGodWish => CanLearn(SkillGiver.GodRoom),
            _ => true,
        }),
    ];

    /// <summary>Draws one of the wishes by their chances; null when there is none.</summary>
    public God_Wish? RandomGodWish(List<God_Wish> wishlist)
    {
        var draw = GameLogic.Random(0, wishlist.Sum(wish => wish.Chance));
        foreach (var wish in wishlist)
        {
            if (draw < wish.Chance)
                return wish;
            draw -= wish.Chance;
        }

        return null;
    }

    private bool CanLearn(int god) => Tables.Battle.Hero?.CanLearnGodSkill(god) ?? false;
}
