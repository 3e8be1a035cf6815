using ClientLogic.Data;

namespace Game.Ui;

/// <summary>The player has reached a new level.</summary>
public sealed class LevelUpProxy(LevelUpProxy.Transfer? data) : WindowProxy<LevelUpProxy, LevelUpProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int level;
        public Action? onclose;
    }
}

/// <summary>The player has reached a new chapter.</summary>
public sealed class UnlockStageProxy(UnlockStageProxy.Transfer? data) : WindowProxy<UnlockStageProxy, UnlockStageProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int StageID;
    }
}

/// <summary>A building of the tribe is ready.</summary>
public sealed class BuildSuccessProxy(BuildSuccessProxy.Transfer? data) : WindowProxy<BuildSuccessProxy, BuildSuccessProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;

        /// <summary>The buildings that wait for their own celebration.</summary>
        public Queue<int> Next { get; } = [];
    }
}

/// <summary>A building has brought a new currency.</summary>
public sealed class CurrencyLockProxy(CurrencyLockProxy.Transfer? data) : WindowProxy<CurrencyLockProxy, CurrencyLockProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;
    }
}

/// <summary>A letter in the list, which shows anew what has become of it.</summary>
public interface IMailRow
{
    void UpdateMail();
}

/// <summary>One mail.</summary>
public sealed class MailInfoProxy(MailInfoProxy.Transfer? data) : WindowProxy<MailInfoProxy, MailInfoProxy.Transfer>(data)
{
    public enum EMailPopType
    {
        eNormal = 0,
        /// <summary>It has come up by itself on the home screen.</summary>
        eMain = 1,
    }

    public sealed class Transfer
    {
        public DMailInfo? data;
        /// <summary>The row of the list that shows it.</summary>
        public IMailRow? ctrl;
        public EMailPopType poptype;
    }
}

/// <summary>All attributes of the player or of the one that he looks at, or of a pet.</summary>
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

/// <summary>A newer game than this one.</summary>
public sealed class UpdateProxy(UpdateProxy.Transfer? data) : WindowProxy<UpdateProxy, UpdateProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", content = "", openurl = "", AppVersion = "";
    }
}
