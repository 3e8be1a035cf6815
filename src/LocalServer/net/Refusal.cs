namespace LocalServer;

/// <summary>
/// Refuses a request. A handler can throw it at any point. Then everything that the request has changed is undone, and its answers are not
/// sent.
/// </summary>
public sealed class Refusal(RefusalCode code, string reason) : Exception(reason)
{
    public RefusalCode Code => code;
}

/// <summary>Why a request was refused. The client has a text for each number.</summary>
public enum RefusalCode
{
    Item = 17,
    Currency = 25,
    Argument = 100,
    DiskFull = 101,
    NotStored = 102,
    ClockSetBack = 103,
    KickedByOther = 306,
    NoMaster = 307,
    TooManyCharacters = 801,
    NameTaken = 802,
    Name = 812,
    BagFull = 904,
    Locked = 909,
    Highest = 944,
    TooEarly = 994,
    NotDone = 1805,
    Taken = 2307,
    SoldOut = 2315,
    Closed = 2322,
    Mail = 2501,
    MailTaken = 2507,
    MailFull = 2511,
    CodeUsed = 3101,
    CodeUnknown = 3102,
}
