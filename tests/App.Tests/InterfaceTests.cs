/*
 * Checks functions that scripts call for time, bits, server lists and accounts. The time test
 * first sets the clock with TimeAPI.Reset, on which the calls without a time of their own depend;
 * the account tests look into the settings and the log afterwards.
 */
using ClientNet.Common;
using Engine;
using Game.Core;
using LuaInterfaces;

namespace App.Tests;

public sealed class InterfaceTests : AppTest
{
    private const int Day = 86400;

    [Fact]
    public void Days_and_weeks_begin_where_scripts_say()
    {
        TimeAPI.Reset(10 * Day + 100, 0);
        // The clock stands 100 seconds into day 10. With days that begin 200 seconds later, it is
        // still day 9.
        Assert.Equal((10, 9), (BaseInterface.GetDaily(), BaseInterface.GetDaily(200)));
        // Day 0 was a Thursday, so the week turns on day 3, a Sunday.
        Assert.Equal((0, 1), (BaseInterface.GetWeek(3 * Day - 1, 0), BaseInterface.GetWeek(3 * Day, 0)));
        Assert.Equal(3 * Day, BaseInterface.GetAppointTime(1, 0, 0));
        Assert.Equal(10 * Day + 5, BaseInterface.GetDailyTime(5));
    }

    [Fact]
    public void Scripts_work_with_bits_of_large_numbers()
    {
        // A right shift keeps the sign, a shift by 64 counts as one by 0, and fractions are cut
        // off first: 5 and 3 share the bit 1.
        Assert.Equal((-4, 1, 1), (BaseInterface.BitRShift(-8, 1), BaseInterface.BitLShift(1, 64), BaseInterface.BitAnd(5.9, 3.2)));
        Assert.Equal(1L << 40, BaseInterface.BitLShift(1, 40));
    }

    [Fact]
    public void A_list_of_servers_skips_what_is_none()
    {
        // Either line ending separates servers. A line without fields is dropped, unreadable
        // numbers become 0, and a field beyond the last one known is ignored.
        var servers = ServerInfoClass.Parse("1|127.0.0.1|7000|67|1||Local|0|1||0\r\nnonsense\n2|host|80|x|y||Far|1|0|Ann|12|more");
        Assert.Equal(["Local", "Far"], servers.Select(s => s.ServerName));
        Assert.Equal((67, true, 0), (servers[0].ViewControlMask, servers[0].IsNew, servers[0].PlayerLevel));
        Assert.Equal((0, true, "Ann", 12), (servers[1].State, servers[1].ForWard, servers[1].PlayerName, servers[1].PlayerLevel));
    }

    [Fact]
    public void A_password_that_an_earlier_version_kept_openly_is_encrypted()
    {
        Singletons.Get<SettingsStore>().Set("Account_UserPassword", "secret");
        Assert.Equal("secret", AccountInterface.GetPassWord());
        Assert.False(Singletons.Get<SettingsStore>().Has("Account_UserPassword"));
        // The plain entry is gone by now, so this answer has to come from the copy made by the
        // first read.
        Assert.Equal("secret", AccountInterface.GetPassWord());
    }

    [Fact]
    public void No_password_or_key_reaches_the_log()
    {
        AccountInterface.RegAccountLogin("Ann", "correct horse", autoLogin: true);
        AccountInterface.RandRegAccount();
        foreach (var secret in (string[])["correct horse", BuildKeys.Get("DEVICE_ACCOUNT_PASSWORD"), BuildKeys.Get("PASSWORD_SALT")])
            Assert.DoesNotContain(Lines, line => line.Contains(secret));
    }
}
