/*
 * Checks how the app reads its configuration: the key and value text, the answer of the web
 * service, version numbers, the device's id and the address it asks. The tests feed text to static
 * members of ServerConfig, GameConfig and AssetsPath and read the results back from them. Since
 * that state is static, the order of calls within a test matters: later calls build on what
 * earlier ones left.
 */
using Com.Config;
using Game.App;
using LuaInterfaces;

namespace App.Tests;

public sealed class ConfigTests : AppTest
{
    [Fact]
    public void The_first_line_with_a_key_counts_except_for_addresses()
    {
        // The value ends at a second equals sign, so X is 1, and a key without a value counts as
        // missing, so EMPTY gives the default. The empty piece between the two dollar signs
        // becomes the character 0.
        ServerConfig.SetGameConfig("A = 1\r\nA=2\nMAIN_URL=http://one\nMAIN_URL=http://two\nX=1=2\nnothing\nEMPTY=\nSPILT_CHARS=,$$;");
        Assert.Equal("1", ServerConfig.GetGameConfig("A"));
        Assert.Equal("http://two", ServerConfig.MAIN_URL);
        Assert.Equal("1", ServerConfig.GetGameConfig("X"));
        Assert.Equal("default", BaseInterface.GetGameConfig("EMPTY", "default"));
        Assert.Equal([',', 0, ';'], ServerConfig.m_SpiltCharsList);
    }

    [Fact]
    public void A_short_answer_of_the_web_service_leaves_the_rest_as_it_was()
    {
        Assert.True(ServerConfig.ResInfoString("false|7||||512||3"));
        // This answer stops after the fifth field, so 512 and 3 remain from the one before. The
        // standby address, empty in both, takes the value of res_url.
        Assert.True(ServerConfig.ResInfoString(" TRUE |3|http://r|s|a"));
        var info = ServerConfig.resUpdateInfo;
        Assert.Equal((true, 3, "http://r", "s", "a", 512, "http://r", 3),
            (info.ignoreVer, info.debug, info.res_url, info.serverlist_url,
                info.app_url, info.app_mask, info.standby_res_url, info.ThreadNum));
        // Fields that cannot be read fall back to false or 0, but ThreadNum falls back to 1.
        Assert.True(ServerConfig.ResInfoString("x|y||||z||w"));
        Assert.Equal((false, 0, 0, 1), (info.ignoreVer, info.debug, info.app_mask, info.ThreadNum));
        Assert.False(ServerConfig.ResInfoString(""));
    }

    /// <summary>
    /// The result says whether the second version is newer. Parts compare as numbers, so 10 comes
    /// after 9, a further part makes 1.0.0 newer than 1.0, and an unreadable first version gives
    /// false even where equal ones would pass.
    /// </summary>
    [Theory]
    [InlineData("1.0.3", "1.0.4", false, true)]
    [InlineData("1.0.9", "1.0.10", false, true)]
    [InlineData("1.0.4", "1.0.4", false, false)]
    [InlineData("1.0.4", " 1.0.4 ", true, true)]
    [InlineData("1.0", "1.0.0", false, true)]
    [InlineData("abc", "1.0", true, false)]
    [InlineData("", "1.0", true, false)]
    public void Versions_compare_number_by_number(string old, string other, bool orEqual, bool newer) =>
        Assert.Equal(newer, AssetsPath.CompareVersion(old, other, orEqual));

    [Fact]
    public void The_device_keeps_its_id()
    {
        var id = AssetsPath.GetDeviceUniqueID();
        Assert.NotEmpty(id);
        Assert.Equal(id, AssetsPath.GetDeviceUniqueID());
    }

    [Fact]
    public void What_stands_in_an_address_is_encoded()
    {
        ServerConfig.ChangeMainURL("http://127.0.0.1:1/");
        BaseInterface.SetPlayerPrefsString("Account_UserName", "a&b=ü", isPublic: true);
        Assert.StartsWith("http://127.0.0.1:1/?&p=I&c=Server&a=getGroup&gi=0&v=11&app=", AssetsPath.MainUrl);
        Assert.EndsWith("&acc=a%26b%3D%C3%BC", AssetsPath.MainUrl);
    }

    [Fact]
    public void The_region_decides_which_web_service_answers()
    {
        ServerConfig.SetGameConfig("CHECK_REGION_ID=1\nMAIN_URL=http://america\nMAIN_URL1=http://europe");
        GameConfig.LoadRegionID("eu");
        Assert.Equal(("1", "http://europe"), (GameConfig.REGION_ID, ServerConfig.MAIN_URL));
        GameConfig.LoadRegionID("na");
        Assert.Equal(("0", "http://america"), (GameConfig.REGION_ID, ServerConfig.MAIN_URL));
        // This text names no address, so the region changes to 1 while the address chosen last
        // stays in use.
        ServerConfig.SetGameConfig("CHECK_REGION_ID=1");
        GameConfig.LoadRegionID("eu");
        Assert.Equal(("1", "http://america"), (GameConfig.REGION_ID, ServerConfig.MAIN_URL));
    }
}
