using ClientLogic.Data;

namespace Game.Ui;

/// <summary>The new level that the player has reached.</summary>
public sealed class LevelUpProxy(LevelUpProxy.Transfer? data) : WindowProxy<LevelUpProxy, LevelUpProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int level;
        public Action? onclose;
    }
}

/// <summary>The new chapter that the player has reached.</summary>
public sealed class UnlockStageProxy(UnlockStageProxy.Transfer? data) : WindowProxy<UnlockStageProxy, UnlockStageProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int StageID;
    }
}

/// <summary>A building of the tribe that is ready.</summary>
public sealed class BuildSuccessProxy(BuildSuccessProxy.Transfer? data) : WindowProxy<BuildSuccessProxy, BuildSuccessProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;

        /// <summary>The buildings that are celebrated after this one.</summary>
        public List<int> Next { get; } = [];
    }
}

/// <summary>The building that has brought a new currency.</summary>
public sealed class CurrencyLockProxy(CurrencyLockProxy.Transfer? data) : WindowProxy<CurrencyLockProxy, CurrencyLockProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;
    }
}

/// <summary>A mail in the list. It is drawn again when the mail has been read or claimed.</summary>
public interface IMailRow
{
    void UpdateMail();
}

/// <summary>The mail that is opened.</summary>
public sealed class MailInfoProxy(MailInfoProxy.Transfer? data) : WindowProxy<MailInfoProxy, MailInfoProxy.Transfer>(data)
{
    public enum EMailPopType
    {
        eNormal = 0,
        /// <summary>The mail has opened by itself on the home screen.</summary>
        eMain = 1,
    }

    public sealed class Transfer
    {
        public DMailInfo? data;
        /// <summary>The row of the list that shows the mail.</summary>
        public IMailRow? ctrl;
        public EMailPopType poptype;
    }
}

/// <summary>The arguments of the window with all attributes of the player, of another player or of a pet.</summary>
public sealed class RoleInfoModuleProxy(RoleInfoModuleProxy.Transfer? data)
    : WindowProxy<RoleInfoModuleProxy, RoleInfoModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? closecallback;
        public bool IsOtherPlayer;
        public int BabyID = -1;
    }
}

/// <summary>A newer version of the game.</summary>
public sealed class UpdateProxy(UpdateProxy.Transfer? data) : WindowProxy<UpdateProxy, UpdateProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", content = "", openurl = "", AppVersion = "";
    }
}
