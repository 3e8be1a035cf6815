/*
 * Compiles small Harmony patches in memory and checks that the game applies a signed one and
 * refuses the others. Patch supplies source text for a method and an answer, Compile turns it into
 * a library, and Install writes the file to the patch path and starts the load. The tests then
 * call the patched method of GameConfig to see whose answer comes back. CodePatches must hold the
 * public key of makers before anything is installed, which the constructor sees to.
 */
using System.Security.Cryptography;
using Engine;
using Game.App;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace App.Tests;

public sealed class CodePatchTests : AppTest
{
    private readonly ECDsa makers = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    private readonly CodePatches patches = Singletons.Get<CodePatches>();

    public CodePatchTests() => patches.PublicKey = makers.ExportSubjectPublicKeyInfoPem();

    [Fact]
    public void A_signed_patch_replaces_a_method()
    {
        Install(CodePatches.Sign(Patch("GetZoneName", "one"), makers));
        Assert.Equal("one", GameConfig.GetZoneName("0"));
        // A start looks a second time, after the update.
        Install(CodePatches.Sign(Patch("GetZoneName", "two"), makers));
        Assert.Equal("two", GameConfig.GetZoneName("0"));
    }

    [Fact]
    public void A_patch_that_the_makers_did_not_sign_is_refused_and_the_game_goes_on()
    {
        // Harmony changes a method for the whole process until it is undone, so this test asks
        // another method than the test above.
        var assembly = Patch("GetZoneNameIndex", "taken");
        var altered = CodePatches.Sign(assembly, makers);
        // One flipped bit, in the hundredth byte from the end, is enough to make the signature
        // fail.
        altered[^100] ^= 1;
        using var stranger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        foreach (var file in (byte[][])
        [
            altered, CodePatches.Sign(assembly, stranger), assembly, [], "CPT1"u8.ToArray(), [.. "CPT1"u8, 255, 255, 0],
        ])
        {
            // Without this, the warning about one file would satisfy the check for the next.
            Lines.Clear();
            Install(file);
            Assert.Equal("1", GameConfig.GetZoneNameIndex("eu"));
            Assert.Contains(Lines, line => line.StartsWith("Warning: The code patch") && line.Contains("is not used"));
        }
    }

    private static void Install(byte[] file)
    {
        var path = AssetsPath.persistentDataPath + "Android/Patch/Game.patch.bytes";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, file);
        var done = 0;
        // The callback has to come exactly once, for a refused file too, because the start goes on
        // from there.
        GameConfig.LoadGameAllDllPath(() => done++);
        Assert.Equal(1, done);
    }

    /// <summary>A patch as the makers write it: the method answers something else.</summary>
    private static byte[] Patch(string method, string answer) => Compile($$"""
        using HarmonyLib;

        [HarmonyPatch(typeof(Game.App.GameConfig), "{{method}}")]
        static class Replaced
        {
            static bool Prefix(ref string __result)
            {
                __result = "{{answer}}";
                return false;
            }
        }
        """);

    private static byte[] Compile(string text)
    {
        // The assemblies of the running test serve as references, which lets the patch name both
        // GameConfig and HarmonyLib.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Select(path => MetadataReference.CreateFromFile(path));
        var compilation = CSharpCompilation.Create("Patch", [CSharpSyntaxTree.ParseText(text)],
            references, new(OutputKind.DynamicallyLinkedLibrary));
        using var stream = new MemoryStream();
        var result = compilation.Emit(stream);
        Assert.True(result.Success, string.Join("\n", result.Diagnostics));
        return stream.ToArray();
    }
}
