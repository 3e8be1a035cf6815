using ClientLogic.Data;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>The player has reached a new level.</summary>
public sealed class LevelUpProxy(LevelUpProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(LevelUpProxy);

    public sealed class Transfer
    {
        public int level;
        public Action? onclose;
    }
}

/// <summary>The player has reached a new chapter.</summary>
public sealed class UnlockStageProxy(UnlockStageProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(UnlockStageProxy);

    public sealed class Transfer
    {
        public int StageID;
    }
}

/// <summary>A building of the tribe is ready.</summary>
public sealed class BuildSuccessProxy(BuildSuccessProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(BuildSuccessProxy);

    public sealed class Transfer
    {
        public int mBuildType;
    }
}

/// <summary>A building has brought a new currency.</summary>
public sealed class CurrencyLockProxy(CurrencyLockProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(CurrencyLockProxy);

    public sealed class Transfer
    {
        public int mBuildType;
    }
}

/// <summary>One mail.</summary>
public sealed class MailInfoProxy(MailInfoProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(MailInfoProxy);

    public enum EMailPopType
    {
        eNormal = 0,
        /// <summary>It has come up by itself on the home screen.</summary>
        eMain = 1,
    }

    public sealed class Transfer
    {
        public DMailInfo? data;
        // LATER: ctrl, the cell of the list of mails
        public EMailPopType poptype;
    }
}

/// <summary>All attributes of the player or of the one that he looks at, or of a pet.</summary>
public sealed class RoleInfoModuleProxy(RoleInfoModuleProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(RoleInfoModuleProxy);

    public sealed class Transfer
    {
        public Action? closecallback;
        public bool IsOtherPlayer;
        public int BabyID = -1;
    }
}

/// <summary>A newer game than this one.</summary>
public sealed class UpdateProxy(UpdateProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(UpdateProxy);

    public sealed class Transfer
    {
        public string title = "", content = "", openurl = "", AppVersion = "";
    }
}
