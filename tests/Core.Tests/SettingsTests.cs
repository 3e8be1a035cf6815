/*
 * Checks that settings survive being stored: PlayerPrefsEncrypt keeps typed values in encrypted
 * form in the SettingsStore, and the store keeps them in a JSON file. The first tests go through
 * both layers; where a test needs a particular stored text, it writes to the store directly and
 * reads through PlayerPrefsEncrypt. The last test works on the store alone and damages its file
 * between one opening and the next.
 */
using Engine;
using Engine.Tests;
using Game.Core;

namespace Core.Tests;

public sealed class SettingsTests : EngineTest
{
    [Fact]
    public void A_value_is_read_back_as_what_it_was()
    {
        PlayerPrefsEncrypt.SetInt("int", -5);
        PlayerPrefsEncrypt.SetULong("ulong", ulong.MaxValue);
        PlayerPrefsEncrypt.SetFloat("float", 0.00001f);
        // Needs more than seven significant digits: written as 1.234568E+08 it would come back as
        // 123456800, a different float.
        PlayerPrefsEncrypt.SetFloat("long float", 123456792);
        PlayerPrefsEncrypt.SetBool("bool", true);
        PlayerPrefsEncrypt.SetString("text", "中文 und äöü");
        PlayerPrefsEncrypt.SetString("empty", "");
        Assert.Equal(-5, PlayerPrefsEncrypt.GetInt("int"));
        Assert.Equal(ulong.MaxValue, PlayerPrefsEncrypt.GetULong("ulong"));
        Assert.Equal(0.00001f, PlayerPrefsEncrypt.GetFloat("float"));
        Assert.Equal(123456792, PlayerPrefsEncrypt.GetFloat("long float"));
        Assert.True(PlayerPrefsEncrypt.GetBool("bool"));
        Assert.Equal("中文 und äöü", PlayerPrefsEncrypt.GetString("text"));
        // A stored empty text counts as a value, so the default is not used.
        Assert.Equal("", PlayerPrefsEncrypt.GetString("empty", "default"));
    }

    [Fact]
    public void What_an_installed_game_has_stored_can_be_read()
    {
        // Made with openssl: AES-256-CBC of "2" and 15 zero bytes, under the MD5 of the name.
        Singletons.Get<SettingsStore>().Set("7dd8076b9531e64b4cc28a41ed494544", "Oy5jGT6vILNAu661bHUzRe==");
        // The default differs from the stored 2, so a value that is not found or not decrypted
        // cannot pass.
        Assert.Equal(2, PlayerPrefsEncrypt.GetInt("LocalLanguage", -1));
    }

    [Theory]
    [InlineData("not base64!")]
    [InlineData("YWJj")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAA==")]
    public void A_spoilt_value_reads_as_the_default(string stored)
    {
        PlayerPrefsEncrypt.SetInt("number", 5);
        var store = Singletons.Get<SettingsStore>();
        // Overwrites what SetInt stored for "number". With any other key the 5 would still be
        // found and the test would fail.
        store.Set("b1bc248a7ff2b2e95569f56de68615df", stored);
        Assert.Equal(7, PlayerPrefsEncrypt.GetInt("number", 7));
    }

    [Fact]
    public void Damage_to_the_file_costs_no_setting()
    {
        var file = Path.Combine(Folder, "settings.json");
        // Each call makes a fresh store on the same file, so nothing is carried over in memory.
        // The caller disposes it.
        SettingsStore Open()
        {
            var store = new SettingsStore();
            store.Open(file);
            return store;
        }

        using (var store = Open())
        {
            store.Set("account", "anna");
            store.Set("music", 3);
        }

        var sound = File.ReadAllText(file);
        // Null stands for a deleted file. The change from anna to bnna leaves valid JSON, so only
        // a check of the content can notice it.
        foreach (var text in (string?[])[null, "", "{}", "null", sound[..^4], sound.Replace("anna", "bnna"), new string('\0', 90)])
        {
            File.Delete(file);
            if (text is not null)
                File.WriteAllText(file, text);
            // The text is on both sides of the comparison only so that a failure shows which
            // damage caused it.
            using (var store = Open())
                Assert.Equal((text, "anna", 3), (text, store.GetString("account"), store.GetInt("music")));
            // Opening must also repair the file, character for character, so each round starts
            // from the same state.
            Assert.Equal(sound, File.ReadAllText(file));
        }

        // An earlier version wrote no digest.
        File.WriteAllText(file, """{"account":"otto"}""");
        // Without a digest the file is taken as it stands: otto wins over the anna of the rounds
        // before.
        using (var store = Open())
            Assert.Equal("otto", store.GetString("account"));
    }
}
