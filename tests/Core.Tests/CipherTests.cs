using Com.Res;
using Engine;

namespace Core.Tests;

public sealed class CipherTests
{
    private const string Key = "a key text";

    [Fact]
    public void Digests_are_the_published_ones()
    {
        Assert.Equal("BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD", PassWordHelper.Sha256("abc"));
        Assert.Equal(PassWordHelper.Md532("『x』"), PassWordHelper.Md532Salt("", "x"));
        Assert.Null(PassWordHelper.Md532(""));
        using var md5 = System.Security.Cryptography.MD5.Create();
        Assert.Equal(PassWordHelper.Md532("abc"), PassWordHelper.HashAlgorithmBase(md5, "abc", System.Text.Encoding.ASCII));
    }

    [Theory]
    [InlineData("")]
    [InlineData("中文, 16 or more bytes")]
    public void What_was_encrypted_can_be_read(string text)
    {
        Assert.Equal(text, PassWordHelper.UnAesStr(PassWordHelper.AesStr(text, Key, Key), Key, Key));
        Assert.Equal(text, PassWordHelper.UnDes(PassWordHelper.Des(text, Key, Key), Key, Key));
        Assert.Equal(text, PassWordHelper.UnDes3(PassWordHelper.Des3(text, Key), Key));
        Assert.Equal([1, 2, 3], PassWordHelper.UnAesByte(PassWordHelper.AesByte([1, 2, 3], "k", "v")!, "k", "v")!);
    }

    [Fact]
    public void What_was_encrypted_for_the_holder_of_the_private_key_can_be_read_by_him()
    {
        Singletons.Reset(); // the keys of an earlier test
        var content = Directory.CreateTempSubdirectory("mirel-keys-");
        Game.Services.NetEncrypt.RSAGenerateKey(out var privateKey, out var publicKey);
        Utility.FileIO.WriteFile($"RSA_PUBLIC_KEY={publicKey}\nRSA_PRIVATE_KEY={privateKey}",
            Path.Combine(content.FullName, "config/keys.txt"));
        Singletons.Get<ContentFolder>().Root = content.FullName;
        Assert.Equal("中文", PassWordHelper.UnRsa(PassWordHelper.Rsa("中文")));
        Singletons.Reset();
        content.Delete(recursive: true);
    }

    [Fact]
    public void Old_files_can_be_read() =>
        // Made with openssl: AES-128-CBC under the first 16 letters of the key text's Base64, in capitals.
        Assert.Equal("saved", PassWordHelper.UnAesStr("eAtLo40yhf1EV0Cp6Z/uxw==", Key, Key));

    [Fact]
    public void Failures_answer_in_their_own_way()
    {
        Assert.Equal("解密出错！", PassWordHelper.UnDes("zz", Key, Key));
        Assert.Equal("转换出错！", PassWordHelper.Des("x", null!, Key));
        Assert.Null(PassWordHelper.UnAesByte([1], "k", "v"));
        Assert.ThrowsAny<Exception>(() => PassWordHelper.AesStr("x", "too short", Key));
    }
}
