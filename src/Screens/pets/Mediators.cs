using static Game.App.NotifyConst;

namespace Screens.Pets;

public sealed class BabyAttrInfoMediator() : MediatorBase("petinfopanel");

public sealed class BabyTalentMediator() : MediatorBase("PetTalentPanel", "MainUI/Baby/PetNew/", Baby_TalentUpCount_Update, Baby_Level_OnCall, Baby_TalentUnLock_Update);

public sealed class BabyInfoMediator() : MediatorBase("BabyInfoUIPanel", "", Baby_UnLock_OnCall, Baby_Level_OnCall, Get_Item_OnCall, Money_Add_OnCall);

public sealed class XiaoHaoDaoJuMediator() : MediatorBase("XiaoHaoDaoJuPanel", "", Baby_Level_OnCall);

public sealed class ChongWuBaoKuMediator() : MediatorBase("ChongWuBaoKuPanel", "BlessingUIPanel/", Wishing_Change_OnCall);
