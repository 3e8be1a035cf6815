using ClientLogic.Data;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>A level that is celebrated.</summary>
public sealed class LevelUpProxy(LevelUpProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(LevelUpProxy);

    public sealed class Transfer
    {
        public int level;
        public Action? onclose;
    }
}

/// <summary>One mail.</summary>
public sealed class MailInfoProxy(MailInfoProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(MailInfoProxy);

    public enum EMailPopType
    {
        eNormal = 0,
        eMain = 1,
    }

    public sealed class Transfer
    {
        public DMailInfo? data;
        /// <summary>Whether it was opened from the list or came up by itself on the home screen.</summary>
        public EMailPopType poptype;
    }
}

/// <summary>What a currency is for.</summary>
public sealed class CurrencyInfoModuleProxy(CurrencyInfoModuleProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(CurrencyInfoModuleProxy);

    public sealed class Transfer
    {
        public Action? closecallback;
        public int LayerNum;
        public float PanelPosZ;
        /// <summary>Shown only together.</summary>
        public string TitleStr = "", AttrStr = "";
    }
}

/// <summary>A building that is ready.</summary>
public sealed class BuildSuccessProxy(BuildSuccessProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(BuildSuccessProxy);

    public sealed class Transfer
    {
        public int mBuildType;
    }
}
