/*
 * Tests the download client against a web server that exists only in memory. The constructor puts
 * a WebAccess around FileServer into the singletons, so requests of CHttpDownMng, CHttpDown, CHttp
 * and HTTPGetClient end in FileServer.SendAsync, whose switches make it a good or a poor server.
 * Fetch runs one download through the manager and waits for its end; other tests call the lower
 * classes directly, and one uses a real loopback socket instead. Switches have to be set before a
 * request starts, and Asked keeps the ranges in the order in which they came.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using Game.Core;
using Game.Net;

namespace Net.Tests;

public sealed class DownloadTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for every test case, so the switches, the list of requests and
    /// the folder start fresh. Within one test they persist: a second Fetch adds to the same Asked.
    /// </summary>
    private readonly FileServer server = new();
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-").FullName;

    public DownloadTests()
    {
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Set(new WebAccess(server));
    }

    public void Dispose()
    {
        // The singletons outlive this instance. Without the reset a later test would still reach
        // this server.
        Singletons.Reset();
        Directory.Delete(folder, true);
    }

    private sealed class FileServer : HttpMessageHandler
    {
        public byte[] Content { get; set; } = [];

        public bool KnowsParts { get; set; } = true;

        public bool RefusesParts { get; set; }

        public bool TellsSize { get; set; } = true;

        public bool TellsLength { get; set; } = true;

        public List<string> Asked { get; } = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // A request without a User-Agent is refused before it is recorded, so a successful
            // download also proves that the client sent one.
            if (request.Headers.UserAgent.Count == 0)
                return Task.FromResult(new HttpResponseMessage(HttpStatusCode.Forbidden));
            // Null if the request has no Range header, and then an empty text goes into Asked.
            // Single throws if one request names several ranges.
            var part = request.Headers.Range?.Ranges.Single();
            // Requests may come from several threads at once, and List does not bear concurrent
            // adding.
            lock (Asked)
                Asked.Add($"{part}");
            if (request.RequestUri!.AbsolutePath == "/missing")
                return Task.FromResult(new HttpResponseMessage(HttpStatusCode.NotFound));
            // Only requests for a range are refused; one without a range still gets the whole
            // content below.
            if (part is not null && RefusesParts)
                return Task.FromResult(new HttpResponseMessage(HttpStatusCode.RequestedRangeNotSatisfiable));
            if (part is null || !KnowsParts)
            {
                var whole = new ByteArrayContent(Content);
                // Setting null explicitly is what hides the length. Left alone, the header would
                // be calculated from the array.
                if (!TellsLength)
                    whole.Headers.ContentLength = null;
                return Task.FromResult(new HttpResponseMessage { Content = whole });
            }

            // Both ends must be given: an open range such as "5-" or "-5" throws here or in the
            // next line.
            var from = (int)part.From!;
            // The end is inclusive and is cut to the last byte. Of ten bytes, a request for 8-11
            // gives 8-9, which is 9 - 8 + 1 = 2 bytes.
            var to = (int)Math.Min(part.To!.Value, Content.Length - 1);
            var answer = new HttpResponseMessage(HttpStatusCode.PartialContent)
            {
                Content = new ByteArrayContent(Content, from, to - from + 1),
            };
            answer.Content.Headers.ContentRange = TellsSize ? new(from, to, Content.Length) : new ContentRangeHeaderValue(from, to);
            return Task.FromResult(answer);
        }
    }

    /// <summary>Downloads one file and tells whether that worked.</summary>
    private (bool IsSucceed, int Percent) Fetch(string name, string path, long already = 0, long size = 0)
    {
        (bool IsSucceed, int Percent) end = default;
        var manager = new CHttpDownMng();
        manager.DownloadProgressChanged += (_, e) => end.Percent = e.ProgressPercentage;
        manager.DownloadFileCompleted += (_, e) => end.IsSucceed = e.IsSucceed;
        using var done = new ManualResetEventSlim();
        // Handlers run in the order of subscription, so the result is stored by the handler above
        // before this one lets the waiting test go on.
        manager.DownloadFileCompleted += (_, _) => done.Set();
        manager.StartDown([new DownResInfo { url = "files.test/" + name, localfile = path, nDownSize = already, nFileSize = size }], 2);
        // A download that never reports its end fails here after ten seconds instead of hanging
        // the test run.
        Assert.True(done.Wait(10_000));
        return end;
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 2)]
    public void A_large_file_comes_in_parts_if_the_server_knows_them(bool knowsParts, int requests)
    {
        server.Content = new byte[25_000_000];
        // The sevens begin inside the second part, 480,000 bytes before its end. The first two
        // parts therefore differ, and a part written to the wrong place shows in the comparison of
        // the bytes.
        server.Content.AsSpan(20_000_000).Fill(7);
        server.KnowsParts = knowsParts;
        // The folder "new" does not exist yet; the download has to create it.
        var path = Path.Combine(folder, "new", "large");

        Assert.True(Fetch("large", path).IsSucceed);

        Assert.Equal(requests, server.Asked.Count);
        // The ranges show a part size of 10,240,000 bytes, so 25,000,000 bytes make three parts,
        // the last cut to the true end by the client itself. A server that does not know parts
        // answers the first range with the whole file, and no further range is asked.
        Assert.Equal(knowsParts ? "20480000-24999999" : "0-10239999", server.Asked[^1]);
        Assert.Equal(server.Content, File.ReadAllBytes(path));
    }

    [Fact]
    public void A_download_goes_on_where_it_stopped()
    {
        server.Content = "0123456789"u8.ToArray();
        var path = Path.Combine(folder, "half");
        File.WriteAllText(path, "01234");

        // Five bytes are on disk and five are missing, so only 5-9 is requested. The size is
        // given, which spares a request for it. The last percentage reported is 50, although the
        // file is complete.
        Assert.Equal((true, 50), Fetch("half", path, already: 5, size: 10));
        Assert.Equal("0123456789", File.ReadAllText(path));
        Assert.Equal(["5-9"], server.Asked);

        // A server without parts would spoil it.
        server.KnowsParts = false;
        // The server now answers the range 5-9 with status 200 and all ten bytes. Written from
        // offset 5 they would give fifteen, so the client must fail and leave the file alone.
        Assert.False(Fetch("half", path, already: 5, size: 10).IsSucceed);
        Assert.Equal("0123456789", File.ReadAllText(path));
    }

    [Fact]
    public void What_is_missing_fails_and_has_no_size()
    {
        Assert.False(Fetch("missing", Path.Combine(folder, "missing")).IsSucceed);
        Assert.False(CHttpDown.GetDownFileSize("http://files.test/missing", out var size));
        Assert.Equal(0, size);
        server.Content = new byte[12];
        Assert.True(CHttpDown.GetDownFileSize("http://files.test/there", out size));
        Assert.Equal(12, size);
    }

    [Fact]
    public void A_download_that_fails_leaves_the_old_file_as_it_was()
    {
        var path = Path.Combine(folder, "old");
        File.WriteAllText(path, "old");
        // The failure is tried both through the manager and through the direct call, as either
        // could empty the file before it knows the answer.
        Assert.False(Fetch("missing", path).IsSucceed);
        Assert.False(CHttpDown.DownFile("files.test/missing", path, 0, 0));
        Assert.Equal("old", File.ReadAllText(path));
    }

    [Fact]
    public void A_file_whose_size_nobody_tells_comes_whole()
    {
        server.Content = "0123456789"u8.ToArray();
        server.RefusesParts = true;
        var path = Path.Combine(folder, "whole");
        // The range is refused, so the client asks again without one, which Asked shows as an
        // empty text. The three bytes said to be there already no longer count: the file is
        // written from its start.
        Assert.True(Fetch("whole", path, already: 3).IsSucceed);
        Assert.Equal(("0123456789", ""), (File.ReadAllText(path), server.Asked[^1]));
    }

    [Fact]
    public void Where_a_part_does_not_say_how_large_the_file_is_all_of_it_comes()
    {
        server.Content = "0123456789"u8.ToArray();
        server.TellsSize = false;
        var path = Path.Combine(folder, "endless");
        Assert.True(Fetch("endless", path).IsSucceed);
        Assert.Equal("0123456789", File.ReadAllText(path));
    }

    [Fact]
    public void A_file_of_which_nobody_knows_the_end_is_not_taken_for_whole()
    {
        server.Content = "01234"u8.ToArray();
        server.RefusesParts = true;
        server.TellsLength = false;
        // With neither a length nor a range, the end of the stream looks the same whether the file
        // is complete or the connection broke, so success must not be reported.
        Assert.False(Fetch("cut", Path.Combine(folder, "cut")).IsSucceed);
    }

    [Fact]
    public void One_file_comes_into_a_file_or_into_memory()
    {
        server.Content = "0123456789"u8.ToArray();
        var path = Path.Combine(folder, "one");
        var received = 0;
        // The old text is longer than the ten bytes that come, so a file that is overwritten but
        // not shortened would keep a tail.
        File.WriteAllText(path, "longer than what comes");
        // Start 0 and count 0 ask for the whole file. The callback gets the size of each piece,
        // not a running total: the sum is ten.
        Assert.True(CHttpDown.DownFile("files.test/one", path, 0, 0, lpReceiveFunc: count => received += count));
        Assert.Equal(("0123456789", 10), (File.ReadAllText(path), received));
        Assert.True(CHttpDown.DownFile("files.test/one", out var part, 3, 4));
        Assert.Equal("3456"u8, part);
        // Four bytes from offset 8 of ten leave only two. A shorter result at the end of the file
        // is still a success.
        Assert.True(CHttpDown.DownFile("files.test/one", out part, 8, 4));
        Assert.Equal("89"u8, part);
        Assert.False(CHttpDown.DownFile("files.test/missing", out _, 0, 0));
    }

    [Fact]
    public void An_answer_is_read_piece_by_piece()
    {
        server.Content = "0123456789"u8.ToArray();
        using var http = new CHttp();
        Assert.Equal(4, http.PrepareDown("files.test/one", 3, 4, false));
        var buffer = new byte[10];
        // The tuples here rely on evaluation from left to right: Receive has to fill the buffer
        // before its text is read.
        Assert.Equal((3, "345"), (http.Receive(buffer, 3), Encoding.ASCII.GetString(buffer, 0, 3)));
        // FastReceiveMax hands out a buffer and an offset instead of filling the caller's. Ten
        // bytes are wanted, but of the four in the range only one is left.
        Assert.Equal((1, (byte)'6'), (http.FastReceiveMax(out var next, out var offset, 10), next[offset]));
        Assert.Equal((0, 206), (http.Receive(buffer, 3), http.GetLastHttpErrorCode()));
        Assert.Equal((-1, 404, false), (http.PrepareDown("files.test/missing", 0, 0, true), http.GetLastHttpErrorCode(), http.IsOpen()));
        Assert.False(http.QueryURL(out var head, "files.test/missing", 0, 0, true));
        Assert.StartsWith("HTTP/1.1 404", head);
    }

    /// <summary>
    /// The rows are a whole answer, a head that breaks off before its empty line, a connection
    /// closed without a word, and a head that does not end. The last is given up after 1024
    /// characters with error 0, while a connection that ends too early gives -4.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 206 Partial\r\nContent-Length: 3\r\n\r\n345", true, 0, "345")]
    [InlineData("HTTP/1.1 206 Partial\r\n", false, -4, "")]
    [InlineData("", false, -4, "")]
    [InlineData("long", false, 0, "")]
    public async Task An_answer_is_read_from_a_plain_connection(string text, bool isWhole, int error, string body)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var port = ((IPEndPoint)listener.LocalEndpoint).Port;
        using var http = new CHttp();
        // This succeeds before the socket is accepted, because the listening system completes the
        // connection and queues it.
        Assert.True(http.ClientOpen("127.0.0.1", port));
        // Start 3 and count 3 become the inclusive range 3-5.
        var request = CHttp.FormatRequestHeader("files.test", "/one", 3, 3, bDownAll: false);
        Assert.Equal(request.Length, http.SendToServer(request));
        using (var peer = await listener.AcceptSocketAsync(TestContext.Current.CancellationToken))
        {
            var heard = new byte[request.Length];
            // The request is read completely before the peer closes. Closing a socket with unread
            // data can reset the connection, and the answer could be lost.
            await new NetworkStream(peer).ReadExactlyAsync(heard, TestContext.Current.CancellationToken);
            Assert.EndsWith("Range: bytes=3-5\r\n\r\n", Encoding.UTF8.GetString(heard));
            peer.Send(Encoding.UTF8.GetBytes(text == "long" ? new string('x', 1100) : text));
        }

        Assert.Equal((isWhole, error), (http.ReceiveAnswer(out var head, out var found), found));
        Assert.Equal(text == "long" ? 1024 : text.Length - body.Length, head.Length);
        var buffer = new byte[10];
        if (isWhole)
            Assert.Equal(body, Encoding.UTF8.GetString(buffer, 0, http.Receive(buffer, 10)));
        http.Close();
        listener.Stop();
        Assert.False(http.ClientOpen("127.0.0.1", port));
        Assert.True(http.ReceiveChar(buffer) < 1);
    }

    /// <summary>
    /// The rows show the defaults: port 80 without a scheme, 443 for https, "/index.htm" without a
    /// path. A port in the address wins over them.
    /// </summary>
    [Theory]
    [InlineData("files.test", "files.test", "/index.htm", 80)]
    [InlineData("https://files.test/a/b?c=1", "files.test", "/a/b?c=1", 443)]
    [InlineData("http://files.test:81/a", "files.test", "/a", 81)]
    public void An_address_has_three_pieces(string url, string host, string path, int port)
    {
        CHttp.ParseURL(url, out var foundHost, out var foundPath, out var foundPort);
        Assert.Equal((host, path, port), (foundHost, foundPath, foundPort));
    }

    [Fact]
    public void The_head_of_an_answer_tells_what_comes()
    {
        const string head = "HTTP/1.1 206 Partial\r\nContent-Length: 5\r\nContent-Range: bytes 0-4/12345\r\n\r\n";
        // The part comes from Content-Length, the whole from the number behind the slash in
        // Content-Range.
        Assert.True(CHttp.AnlyseFileLengthFromAnswer(head, out var part, out var whole));
        Assert.Equal((206, 5, 12345), (CHttp.GetErroIDFormAnswerMsg(head), part, whole));
    }

    [Fact]
    public void A_text_from_the_web_comes_with_a_later_frame()
    {
        server.Content = "hello"u8.ToArray();
        var heard = "";
        HTTPGetClient.SendGet("http://files.test/text", text => heard = text);
        // Nothing else runs the game loop here, so the test runs frames itself until the callback
        // has been called or ten seconds are over.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Singletons.Get<GameLoop>().RunFrame();
            return heard.Length > 0;
        }, 10_000));
        Assert.Equal("hello", heard);
    }
}
