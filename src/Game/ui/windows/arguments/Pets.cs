using ClientLogic.Data;
using Game.Save;

namespace Game.Ui;

/// <summary>A pet of the player, or of another player whose pets he looks at.</summary>
public sealed class BabyInfoModuleProxy(BabyInfoModuleProxy.Transfer? data)
    : WindowProxy<BabyInfoModuleProxy, BabyInfoModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Character_Baby? character_Baby;
        public bool IsOtherPlayer;
        public DPlayerBabyInfo OtherPlayBabyInfo = new();
    }
}

/// <summary>The arguments of the window in which the player uses items up for a pet or a gem.</summary>
public sealed class XiaoHaoDaoJuProxy(XiaoHaoDaoJuProxy.Transfer? data) : WindowProxy<XiaoHaoDaoJuProxy, XiaoHaoDaoJuProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int PetID = -1, GemID = -1;
        /// <summary>Called with the pet's id.</summary>
        public Action<int>? PetLevelUp;
    }
}

/// <summary>A talent that has reached a new level. Event_Para0 is called when the window closes.</summary>
public sealed class CardLevelUpProxy(LocalSave.CardOne? data) : WindowProxy<CardLevelUpProxy, LocalSave.CardOne>(data);
