using Game.Net;

namespace Com.Res;

/// <summary>What a caller may say of a request, by key. A word that is not there is empty.</summary>
public static partial class ResUpdateManager
{
    /// <summary>Adds a file to those that a <see cref="CHttpDownMng"/> is to load.</summary>
    public static void PushDownFile(ICollection<DownResInfo> list, string url, string localfile) => list.Add(new() { url = url, localfile = localfile });

    public static string SafeToString(object? value) => value?.ToString() ?? "";

    public static string GetVarList(IReadOnlyDictionary<string, object?> vars, string key) => SafeToString(vars.GetValueOrDefault(key));

    public static string GetRequestTimeOut(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "timeout");
    public static string GetRequestMethod(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "method");
    public static string GetRequestContentType(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "contenttype");
    public static string GetRequestData(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "postdata");
    public static string GetRequestReferer(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "referer");
    public static string GetRequestUserAgent(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "useragent");
    public static string GetRequestMediaType(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "mediatype");
    public static string GetRequestAcceptLanguage(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "acceptlanguage");
    public static string GetRequestAcceptEncoding(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "acceptencoding");
    public static string GetRequestAddedHeader(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "addedheader");
    public static string GetRequestCharset(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "charset");
    public static string GetResponseCharset(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "responsecharset");
    public static string GetRequestNoCheckRedirectNum(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "nocheckredirectnum");
    public static string GetIsDirectUseLastCookie(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "uselastcookie");
    public static string GetRequestRemoveCookiePat(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "removecookiepat");

    public static bool GetRequestIsPost(IReadOnlyDictionary<string, object?> vars) => GetRequestMethod(vars) == "POST";
    public static bool GetRequestKeepAlive(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "keepalive") == "1";
    public static bool GetRequestIsImage(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "isimage") == "1";
    public static bool GetRequestAutoRedirect(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "allowautoredirect") == "1";
    public static bool GetRequestExpect100Continue(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "requestexpect100continue") == "1";
    public static bool GetRequestContIncludeHeader(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "contincludeheader") == "1";
    public static bool GetResponseCombineCookie(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "combinecookie") == "0";
}
