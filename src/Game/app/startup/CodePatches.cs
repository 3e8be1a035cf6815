using System.Runtime.Loader;
using System.Security.Cryptography;
using HarmonyLib;

namespace Game.App;

/// <summary>
/// Replaces methods of the game by those of a patch that its makers signed: an assembly with Harmony patch classes. A short method
/// that running code has already taken in keeps its old body, so a patch is whole only when it is there at the start.
/// </summary>
public sealed class CodePatches : IDisposable
{
    private const string Id = "game.patch";
    private static readonly byte[] fileMark = "CPT1"u8.ToArray();

    private Harmony? harmony;
    private byte[]? appliedPatch;

    /// <summary>The makers' public key, from the packaged text "Config/PatchKey". Without one no patch is accepted.</summary>
    public string? PublicKey { get; set; } = PackagedText.Read("Config/PatchKey");

    /// <summary>Applies the patch of a module, if there is one: the installed file, else the one that ships with the game.</summary>
    public void Load(string module)
    {
        var name = AssetsPath.PlatformPath + AssetsPath.PATCH_PATH + module + AssetsPath.AssemblysSuffiix;
        var file = new[] { AssetsPath.persistentDataPath + name, AssetsPath.streamingAssetsPath + name }.FirstOrDefault(File.Exists);
        if (file is not null)
            TryApply(file);
    }

    /// <summary>The file that a patch is delivered in: a mark, the length of the signature, the signature, the assembly.</summary>
    [ForScripts]
    public static byte[] Sign(byte[] assembly, ECDsa privateKey)
    {
        var signature = privateKey.SignData(assembly, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);
        return [.. fileMark, (byte)signature.Length, (byte)(signature.Length >> 8), .. signature, .. assembly];
    }

    public void Dispose()
    {
        if (appliedPatch is not null)
            Remove();
    }

    /// <summary>Applies a patch. Harmony is only used from here on, so a start without a patch does not load that library.</summary>
    private void TryApply(string file)
    {
        try
        {
            var patch = File.ReadAllBytes(file);
            if (appliedPatch is not null && patch.AsSpan().SequenceEqual(appliedPatch))
                return;
            Apply(Verify(patch));
            appliedPatch = patch;
            Debug.Log($"The code patch {file} is in place: {harmony!.GetPatchedMethods().Count()} methods.");
        }
        catch (Exception e)
        {
            Remove();
            Debug.LogWarning($"The code patch {file} is not used: {e.Message}");
        }
    }

    /// <summary>The assembly in a patch, once its signature has been checked.</summary>
    private byte[] Verify(byte[] file)
    {
        var headLength = fileMark.Length + 2;
        if (PublicKey is null)
            throw new CryptographicException("this build has no key to check it with");
        // The length of the signature follows the mark in two bytes, the lower one first.
        var signatureLength = file.Length < headLength ? 0 : file[4] | (file[5] << 8);
        if (file.Length < headLength + signatureLength || !file.AsSpan().StartsWith(fileMark))
            throw new CryptographicException("it is not signed");
        var signature = file.AsSpan(headLength, signatureLength);
        var assembly = file.AsSpan(headLength + signatureLength);
        using var key = ECDsa.Create();
        key.ImportFromPem(PublicKey);
        if (!key.VerifyData(assembly, signature, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence))
            throw new CryptographicException("its signature is not that of the game's makers, or it was altered");
        return assembly.ToArray();
    }

    private void Apply(byte[] assembly)
    {
        // An earlier patch of this start goes first: the new one holds all that is to be replaced.
        Remove();
        var context = new AssemblyLoadContext(Id);
        context.Resolving += static (_, name) => AssemblyLoadContext.Default.Assemblies.FirstOrDefault(a => a.GetName().Name == name.Name);
        harmony = new(Id);
        harmony.PatchAll(context.LoadFromStream(new MemoryStream(assembly)));
    }

    private void Remove()
    {
        harmony?.UnpatchAll(Id);
        harmony = null;
        appliedPatch = null;
    }
}
