namespace ClientLogic.GameCommon;

/// <summary>What the client wants of an offer that is made to one player.</summary>
public enum PRECISE_GIFT_OPT
{
    PRECISE_GIFT_OPT_ACTIVE = 0,
    PRECISE_GIFT_OPT_CHECK = 1,
    PRECISE_GIFT_OPT_DENY = 2,
    PRECISE_GIFT_OPT_CLEAN = 3,
}

/// <summary>What has changed in an offer, as the server tells it.</summary>
public enum PRECISE_GIFT_UPDATA
{
    PRECISE_GIFT_UPDATA_COUNT = 0,
    PRECISE_GIFT_UPDATA_TIME = 1,
    PRECISE_GIFT_UPDATA_DENY = 2,
    PRECISE_GIFT_UPDATA_CLEAN = 3,
    PRECISE_GIFT_UPDATA_TIME2 = 4,
}
