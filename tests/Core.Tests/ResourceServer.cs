/*
 * Serves a temporary folder over HTTP on the local machine and writes into it what an update
 * server offers: versions, manifests, packs and signatures. The Publish methods only write files,
 * so a test can change the offer between requests. Serve runs in the background from the
 * constructor until Dispose closes the listener; it notes each request and lets Answer send the
 * file. Signatures are made with the key whose public half PublicKey hands out, and they cover the
 * manifests as they lie on disk, so those are written first.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Com.Res;
using Utility;

namespace Core.Tests;

/// <summary>A resource server: a plain folder behind a small web server, and the key that its updates are signed with.</summary>
public sealed class ResourceServer : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-server-").FullName;
    private readonly HttpListener listener = new();
    private readonly ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public ResourceServer()
    {
        // Port 0 makes the system choose a free port. The probe has to be closed before
        // HttpListener can take that port, hence the block.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Url = $"http://{probe.LocalEndpoint}/";
        }

        listener.Prefixes.Add(Url);
        listener.Start();
        // Not awaited: the loop runs beside the test and ends by itself when the listener is
        // closed.
        _ = Serve();
    }

    public string Url { get; }

    public string PublicKey => key.ExportSubjectPublicKeyInfoPem();

    /// <summary>What was asked for, without parameters.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>The same with parameters.</summary>
    public List<string> Addresses { get; } = [];

    public void Write(string name, string text) => FileIO.WriteFile(text, PathOf(name));

    /// <summary>
    /// Requests are resolved from the folder above, so clients have to ask for "Android/" followed
    /// by the name.
    /// </summary>
    public string PathOf(string name) => Path.Combine(folder, "Android", name);

    /// <summary>Offers a version: each file by itself, and the signed records of all.</summary>
    /// <param name="signed">What the makers sign it for, when that is not the version.</param>
    public void Publish(string version, Dictionary<string, string> files, string? signed = null)
    {
        Write("ResVersion.txt", version);
        Write("AppVersion.txt", "1.0.3");
        // Names that begin with a slash or a dot could lead out of the folder. They get no file
        // but still appear in the signed records, so a client can be tested against them.
        foreach (var (name, text) in files)
            if (!name.StartsWith('/') && !name.StartsWith('.'))
                Write(name, text);
        WriteRecords("Record/", signed ?? version, files);
    }

    /// <summary>Offers a pack that leads from one version to another.</summary>
    public void PublishStep(string from, string to, Dictionary<string, string> all, Dictionary<string, string>? packed = null)
    {
        // For 1.0.3 to 1.0.4 the step is "1.0.3_1.0.4", which names the folder, the pack and the
        // line in PatchRecord.txt.
        var step = $"{from}_{to}";
        WriteRecords($"{step}PatchResource/", to, all);
        // With packed given, the pack holds other files than the signed records list. The sources
        // are numbered, so a key need not be usable as a path. ToList makes sure that they are all
        // written before PackFile reads them.
        var sources = (packed ?? all).Select((file, i) =>
        {
            var source = PathOf($"sources/{step}/{i}");
            FileIO.WriteFile(file.Value, source);
            return (file.Key, source);
        }).ToList();
        var pack = PathOf($"{step}PatchResource/{step}PatchPack");
        PackFile.Write(pack, sources);
        var info = RecordInfo.OfFile(pack);
        // Appended, so that several steps can be on offer side by side; the pack must be complete
        // by now, as its record is taken from the file.
        File.AppendAllText(PathOf("PatchRecord.txt"), $"{step}={info.S}+{info.M}\n");
    }

    /// <summary>Offers packs with the bundles that a small build lacks.</summary>
    public void PublishTail(string version, Dictionary<string, string[]> packs)
    {
        var directory = $"TailResource/{version}/SpiltResource/";
        // The spread runs through all bundles before PackFile.Write is called, so the source files
        // exist by then.
        foreach (var (name, bundles) in packs)
            PackFile.Write(PathOf(directory + name), [.. bundles.Select(bundle =>
            {
                Write($"sources/{bundle}", $"bundle {bundle}");
                return ($"AssetBundles/{bundle}", PathOf($"sources/{bundle}"));
            })]);
        var sums = directory + "AssetsBundleMd5.txt";
        var contents = directory + "SplitTailPackRecord.txt";
        // "is var" matches whatever it gets and serves only to name the record inside the
        // expression. The two values stand in the opposite order to those in PatchRecord.txt.
        Write(sums, string.Join('\n',
            packs.Keys.Select(name => RecordInfo.OfFile(PathOf(directory + name)) is var info ? $"{name}={info.M}+{info.S}" : "")));
        Write(contents, string.Join('\n', packs.Select(pack => $"{pack.Key}={string.Join('_', pack.Value)}")));
        // Signs both lists as read back from disk, so this has to follow the two writes above.
        File.WriteAllBytes(PathOf(directory + UpdateSignature.FileName),
            UpdateSignature.Sign(version, File.ReadAllBytes(PathOf(sums)), File.ReadAllBytes(PathOf(contents)), key));
    }

    public void Dispose()
    {
        // Closing the listener first ends Serve, so no further request is taken up while the
        // folder is deleted.
        listener.Close();
        key.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void WriteRecords(string directory, string version, Dictionary<string, string> files)
    {
        const string Bundles = "AssetBundles/";
        // The lookup yields an empty group for a missing kind, so both manifests are written even
        // if there are no bundles. The records come from the texts themselves, which covers names
        // without a file.
        var infos = files.ToLookup(file => file.Key.StartsWith(Bundles, StringComparison.Ordinal),
            file => (file.Key, Info: RecordInfo.Of(Encoding.UTF8.GetBytes(file.Value))));
        JsonIO.SaveJson(infos[false].ToDictionary(file => file.Key, file => file.Info), PathOf(directory + "DataManifest.json"));
        // Bundles are listed without their folder: "AssetBundles/lua" becomes "lua".
        JsonIO.SaveJson(infos[true].ToDictionary(file => file.Key[Bundles.Length..], file => file.Info),
            PathOf(directory + "ResManifest.json"));
        var signature = UpdateSignature.Sign(version, File.ReadAllBytes(PathOf(directory + "DataManifest.json")),
            File.ReadAllBytes(PathOf(directory + "ResManifest.json")), key);
        File.WriteAllBytes(PathOf(directory + UpdateSignature.FileName), signature);
    }

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }

            var name = context.Request.Url!.AbsolutePath[1..];
            // Noted before the answer goes out, so a client that has its answer finds its request
            // in the lists. One lock for both keeps their entries in step.
            lock (Requests)
            {
                Requests.Add(name);
                Addresses.Add(context.Request.Url.PathAndQuery);
            }

            Answer(context.Request, context.Response, Path.Combine(folder, name));
        }
    }

    private static void Answer(HttpListenerRequest request, HttpListenerResponse response, string file)
    {
        var bytes = File.Exists(file) ? File.ReadAllBytes(file) : [];
        response.StatusCode = File.Exists(file) ? 200 : 404;
        // An empty file skips the range and is answered with 200.
        if (bytes.Length > 0 && request.Headers["Range"] is { } range)
        {
            // Needs a range with both ends, such as "bytes=4-99". For a file of 10 bytes that
            // gives 4 to 9 with status 206; "bytes=10-19" starts behind the end and gives 416 with
            // no bytes.
            var from = int.Parse(range.Split('=', '-')[1]);
            var to = Math.Min(int.Parse(range.Split('-')[1]), bytes.Length - 1);
            response.StatusCode = from <= to ? 206 : 416;
            response.AddHeader("Content-Range", $"bytes {from}-{to}/{bytes.Length}");
            bytes = from <= to ? bytes[from..(to + 1)] : [];
        }

        response.Close(bytes, willBlock: true);
    }
}
