/*
 * Runs the network code against a server that the test controls: files are published to it, faults
 * are put on its paths, and the calls it received are read back. OnlineTest supplies the shared
 * Studio and Game and the helpers Play and Until, which let the game run on. Answers come by
 * callback, so a test starts a request, often through Done, Send or Picture, lets the game run
 * until a local variable is filled, and then compares what the caller heard with what the server
 * recorded. A fault must be in place before the request that is to meet it.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class WebTests : OnlineTest
{
    /// <summary>Two pixels: red, and white that is half clear.</summary>
    static readonly byte[] s_picture = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAAD0lEQVR4nGP4z8DwHwgaABZzBXwmlwHSAAAAAElFTkSuQmCC");

    /// <summary>
    /// As 31 is odd, the bytes run through 256 different values before they repeat (0, 31, 62 ...
    /// 248, 23), so a piece that lands in the wrong place shows up when the arrays are compared.
    /// </summary>
    static readonly byte[] s_file = [.. Enumerable.Range(0, 200_000).Select(static i => (byte)(i * 31))];

    /// <summary>
    /// Only IsDone is awaited, so a failed transfer is returned just like a good one; the caller
    /// has to look at Status, Error or IsAborted.
    /// </summary>
    WebTransfer Done(WebTransfer transfer)
    {
        transfer.Send();
        Until(() => transfer.IsDone);
        return transfer;
    }

    /// <summary>
    /// The success callback hands over only text, so the 200 is filled in here and does not come
    /// from the server. A failure keeps its own responseCode, and the wait ends with either
    /// callback.
    /// </summary>
    NetworkResponse Send(string? url, Dictionary<string, string>? form = null, string verb = "POST", bool asJson = false)
    {
        NetworkResponse? response = null;
        var receiver =
            new NetworkRequestDelegate(text => response = new() { responseCode = 200, answer = text }, failed => response = failed);
        NetworkRequestManager.getInstance().getNetworkRequestInstance().send(url, form, receiver, verb, asJson);
        Until(() => response != null);
        return response!;
    }

    /// <summary>
    /// Asks twice before waiting, so the second request may meet the first while it is under way.
    /// Distinct must leave one entry: one texture for both callers, or null for both.
    /// </summary>
    Texture? Picture(string url)
    {
        List<Texture?> loaded = [];
        PictureLoader.Instance.Load(url, loaded.Add);
        PictureLoader.Instance.Load(url, loaded.Add);
        Until(() => loaded.Count == 2);
        return Assert.Single(loaded.Distinct());
    }

    [Fact]
    public void A_download_arrives_in_pieces_from_either_address_and_no_faster_than_the_line()
    {
        Studio.Publish("a/file", s_file);
        // At this rate 200,000 bytes take about 0.2 s. The floor of 0.3 s below therefore spans
        // more than one download: two take about 0.4 s.
        Studio.Server.KilobytesPerSecond = 1000;
        var begun = Stopwatch.GetTimestamp();
        foreach (var server in Studio.Server.Addresses.assetBundleServers)
        {
            List<byte> got = [];
            var transfer = Done(new WebTransfer(server.baseUrl + "/a/file") { Chunk = Keep });
            Assert.Equal(s_file, got);
            // Bytes stays empty because the Chunk callback took the pieces, while BytesReceived
            // still counts them.
            Assert.Equal((200, 200_000, 1f, 0), (transfer.Status, transfer.BytesReceived, transfer.Progress, transfer.Bytes.Length));

            bool Keep(ReadOnlySpan<byte> piece)
            {
                got.AddRange(piece);
                return true;
            }
        }
        Assert.True(Stopwatch.GetElapsedTime(begun).TotalSeconds > 0.3);
    }

    /// <summary>
    /// A 404 keeps its status, but an answer that is cut or lost ends with 0. Stall and Silence run
    /// into the 10 seconds of StallSeconds, and only these two cases expect IsAborted.
    /// </summary>
    [Theory]
    [InlineData(Fault.Cut, 0, false)]
    [InlineData(Fault.AnswerLost, 0, false)]
    [InlineData(Fault.NotFound, 404, false)]
    [InlineData(Fault.Stall, 0, true)]
    [InlineData(Fault.Silence, 0, true)]
    public void A_download_that_is_not_whole_is_no_success(Fault fault, int status, bool isAborted)
    {
        Studio.Faults.Add("/file", fault);
        var transfer = Done(new WebTransfer(Studio.Publish("file", s_file)) { StallSeconds = 10 });
        Assert.Equal((status, isAborted), (transfer.Status, transfer.IsAborted));
        Assert.NotNull(transfer.Error);
    }

    [Fact]
    public void A_pause_shorter_than_the_limit_is_waited_out_and_a_wrong_byte_is_one_byte()
    {
        var url = Studio.Publish("file", s_file);
        Studio.Faults.Add("/file", Fault.Stall);
        var transfer = new WebTransfer(url) { StallSeconds = 10 }.Send();
        // The 9 seconds may start only when the server is really holding the file back; otherwise
        // part of them would pass before the pause and the limit of 10 would hardly be approached.
        Until(() => Studio.Faults.IsHolding);
        Play(9);
        Studio.Faults.Heal();
        Until(() => transfer.IsDone);
        Assert.Equal(s_file, transfer.Bytes);

        Studio.Faults.Add("/file", Fault.WrongByte);
        // Zip pairs the bytes by position, so exactly one position may differ.
        Assert.Single(Done(new WebTransfer(url)).Bytes.Zip(s_file), static pair => pair.First != pair.Second);
    }

    [Fact]
    public void Nothing_outside_of_the_content_folder_can_be_fetched()
    {
        LogIn();
        Studio.Publish("file", s_file);
        // The slash is written as %2F because .NET's Uri folds a plain "/../" away, and the server
        // would then not get to see the attempt to climb out.
        Assert.Equal(404, Done(new WebTransfer(Studio.Server.Addresses.assetServerUrl + "/..%2Fstudio.json")).Status);
    }

    [Fact]
    public void A_web_page_is_refused_before_it_has_sent_anything()
    {
        var server = new Uri(Studio.Server.Url);
        // A bare socket can announce a million bytes of body and send none, so the refusal has to
        // rest on the headers. ReadToEnd returns when the server closes the connection; the read
        // timeout turns an endless wait into an exception.
        using var page = new TcpClient(server.Host, server.Port);
        using var talk = page.GetStream();
        talk.ReadTimeout = 30_000;
        talk.Write(Encoding.ASCII.GetBytes(
            $"POST /mobile/auth HTTP/1.1\r\nHost: {server.Authority}\r\nOrigin: https://page.example\r\nContent-Length: 1000000\r\n\r\n"));
        using var answer = new StreamReader(talk);
        Assert.StartsWith("HTTP/1.1 403 ", answer.ReadToEnd(), StringComparison.Ordinal);
        Assert.Empty(Studio.Calls());
    }

    /// <summary>
    /// A form sent with PUT goes out as POST with its values escaped, so "a b&amp;c" becomes
    /// "a%20b%26c". As a document, the value of "data" is the whole body and the verb stays; an
    /// empty value becomes "{}".
    /// </summary>
    [Theory]
    [InlineData("GET", false, "a b&c", "GET", "")]
    [InlineData("PUT", false, "a b&c", "POST", "data=a%20b%26c")]
    [InlineData("PUT", true, "[1]", "PUT", "[1]")]
    [InlineData("PUT", true, "", "PUT", "{}")]
    public void A_request_travels_as_a_form_or_as_a_document_and_is_repeated_as_it_was(
        string verb, bool asJson, string data, string sentVerb, string body)
    {
        IServerError? error = null;
        var receiver = new ServerResponce((_, failure) => error = failure, numRetries: 2);
        new NetworkRequest(new Dictionary<string, string>()).send(
            Studio.Server.Url + "/x", new() { ["data"] = data }, receiver, verb, asJson);
        Until(() => error != null);
        // Nothing is published at /x, so the attempts fail: the first one plus two retries make
        // three calls, which must be alike in verb and body.
        Assert.Equal(Enumerable.Repeat((sentVerb, body), 3), Studio.Calls("/x").Select(static call => (call.Verb, call.Body)));
    }

    [Fact]
    public void A_request_that_cannot_be_made_is_answered_too()
    {
        Game.Expect("ArgumentNullException");
        // Code 0 can come only from the failure callback, since Send fills in 200 on success. A
        // null address, a scheme other than HTTP and a null form value must be reported that way,
        // without a call to the server.
        Assert.Equal(0, Send(null).responseCode);
        Assert.Equal(0, Send("file:///etc/hosts").responseCode);
        Assert.Equal(0, Send(Studio.Server.Url, new() { ["key"] = null! }).responseCode);
        Assert.Empty(Studio.Calls());
    }

    [Fact]
    public void The_token_goes_to_the_game_server_alone_and_into_no_log()
    {
        DebugModel.Init(DebugModel.Settings.debug);
        // The login answer is cut, so LogIn has to get past a failed attempt, and what is logged
        // about that attempt falls under the checks below too.
        Studio.Faults.Add("/mobile/auth", Fault.Cut);
        LogIn();
        Assert.True(Send(Studio.Server.Url + "/ping", new() { ["_method"] = "put" }).IsSuccess);
        Assert.True(Send(Studio.Publish("file", [1])).IsSuccess);

        var token = Studio.Calls("/ping")[0].Token!;
        Assert.Null(Studio.Calls("/file")[0].Headers["Authorization"]);
        // The first twelve characters are enough to find the token even where a log line shortens
        // it.
        Assert.DoesNotContain(Game.Log, line => line.Text.Contains(token[..12]));
        // These two lines prove that the header and the login answer were logged, only masked;
        // without them the check above would also pass on an empty log.
        Assert.Contains(Game.Log, static line => line.Text.Contains("Authorization: ***"));
        Assert.Contains(Game.Log, static line => line.Text.Contains("Login Success") && line.Text.Contains("\"token\":\"***\""));
    }

    [Fact]
    public void Queued_forms_leave_one_after_the_other()
    {
        var queue = new BaseRequestQueue(new NetworkRequestService());
        var receiver = new Outcomes();
        // With the first file held back, any call to /second would show that the queue did not
        // wait. That address has no file, so its 404 also proves the order of the outcomes.
        Studio.Faults.Add("/first", Fault.Stall);
        queue.AddRequest(new NetworkRequestAdapter(Studio.Publish("first", s_file), null, receiver, 1));
        queue.AddRequest(new NetworkRequestAdapter(Studio.Server.Url + "/second", null, receiver, 2));
        Play(1);
        Assert.Empty(Studio.Calls("/second"));
        Studio.Faults.Heal();
        Play();
        Assert.Equal([200, 404], receiver);
    }

    [Fact]
    public void A_picture_is_downloaded_once_and_again_when_its_copy_is_damaged()
    {
        var url = Studio.Publish("face.png", s_picture);
        // The colours come multiplied by their alpha: white at alpha 128 gives 255 * 128 / 255 =
        // 128 in all four channels.
        Assert.Equal([255, 0, 0, 255, 128, 128, 128, 128], Picture(url)!.Pixels);
        Assert.Equal(2, Picture(url)!.Width);
        // Picture has run twice by now, which makes four loads for a single call to the server.
        Assert.Single(Studio.Calls());

        var copy = FileUtils.GetSandBoxPathToFile("pictureCache_" + ImageLoader.MD5(url));
        Assert.Equal(s_picture, FileUtils.Instance.ReadAllBytes(copy));
        // Cutting the stored copy to 30 bytes makes it unreadable as a picture, so the next load
        // has to fetch it again, which is the second call counted below.
        FileUtils.Instance.WriteAllBytes(copy, s_picture[..30]);
        Assert.NotNull(Picture(url));
        Assert.Equal(2, Studio.Calls().Count);

        // These come after the count because this download would add to it. A file that is no
        // picture gives null, and so does a file address, although a real picture lies there.
        Assert.Null(Picture(Studio.Publish("text.png", s_file)));
        Assert.Null(Picture(new Uri(Path.Combine(Studio.Server.ContentFolder, "face.png")).AbsoluteUri));
    }

    [Fact]
    public void A_request_for_a_picture_answers_once_and_serves_again_when_it_is_given_back()
    {
        var request = ImageNetworkRequest.GetJumper();
        // The same request object goes through a success, a missing file and a null address, so
        // state left over from one round would disturb the next. Width 0 stands for a null
        // texture.
        foreach (var (url, width) in new[] { (Studio.Publish("face.png", s_picture), 2), (Studio.Server.Url + "/x", 0), (null, 0) })
        {
            List<int> widths = [];
            request.Load(url, (_, texture) => widths.Add(texture?.Width ?? 0));
            Play();
            Assert.Equal([width], widths);
            request.onRemove();
            Assert.Same(request, ImageNetworkRequest.GetJumper());
            Assert.Null(request.texture);
        }
    }

    /// <summary>
    /// A null in the expected values means that the failure callback ran. An empty file is a valid
    /// text but counts as a failure when bytes are asked for.
    /// </summary>
    [Theory]
    [InlineData("news", null, "news", "news")]
    [InlineData("", null, "", null)]
    [InlineData("news", Fault.Cut, null, null)]
    [InlineData("news", Fault.NotFound, null, null)]
    public void A_file_comes_whole_or_fails_and_only_a_text_may_be_empty(string content, Fault? fault, string? asText, string? asBytes)
    {
        var url = Studio.Publish("file", Encoding.UTF8.GetBytes(content));
        // The fault has to last, since the file is fetched twice, first as text and then as bytes.
        if (fault != null) Studio.Faults.Add("/file", fault.Value, Faults.Always);
        List<string?> heard = [];
        Api<IUpdateFileApi>().DownloadTextFile(url, heard.Add, _ => heard.Add(null));
        Play();
        Api<IUpdateFileApi>().DownloadBinaryFile(url, bytes => heard.Add(Encoding.UTF8.GetString(bytes)), _ => heard.Add(null));
        Play();
        Assert.Equal([asText, asBytes], heard);
    }

    [Fact]
    public void A_crash_reaches_the_studio_without_the_token_of_the_session()
    {
        DebugModel.Init(DebugModel.Settings.debug);
        // The reporter is created before LogIn, because the report is expected to carry the login
        // line that is logged from here on.
        _ = new CrashReporter("key", DebugModel.CrashReporterEnvironment, "1");
        LogIn();
        Game.Expect("Ring overboard");
        Log.Exception(new InvalidOperationException("Ring overboard"));
        Play();
        string report;
        // The players' data is read under its lock and turned into text there, so the checks below
        // need no lock.
        lock (Studio.Server.Players) report = $"{Assert.Single(Studio.Server.Players.Shared("crashes")["reports"]!.AsArray())}";
        Assert.Contains("Ring overboard", report);
        Assert.Contains("Login Success", report);
        Assert.DoesNotContain(Studio.Calls("/mobile/user-persistent-prefs")[0].Token!, report);
    }

    [Fact]
    public void A_socket_talks_comes_back_after_the_server_does_and_stays_closed_when_told_to()
    {
        LogIn();
        List<string> heard = [];
        var socket = Services.Add(new WebSocketScriptlet());
        socket.OnOpen += () => heard.Add("open");
        socket.OnMessage += heard.Add;
        socket.OnClose += code => heard.Add($"{code}");
        // Each "ü" takes two bytes in UTF-8, so this message is 20,000 bytes long and would come
        // back garbled if a character were split between two reads.
        var longText = new string('ü', 10_000);
        // Both messages wait until there is a connection. The number is the handle for TryCancel,
        // so only the long text may come back from the echo.
        socket.Send("never", 1);
        socket.Send(longText, 2);
        Assert.True(socket.TryCancel(1));
        socket.Connect(Studio.Server.Url.Replace("http", "ws") + "/echo");
        Until(() => heard.Count == 2);

        Studio.Server.Stop();
        Until(() => socket.IsReconnecting);
        Studio.Server.Start();
        LogIn();
        // The third and fourth entries are 1006, the standard code for a connection lost without a
        // closing handshake, and the "open" of the reconnect.
        Until(() => heard.Count == 4);
        socket.Disconnect();
        Until(() => heard.Count == 5);
        // Gives an unwanted reconnect time to show itself after the orderly close, code 1000.
        Play(5);
        Assert.Equal(["open", longText, "1006", "open", "1000"], heard);
        Assert.False(socket.IsConnected || socket.IsReconnecting);
    }

    [Fact]
    public void Logs_of_the_network_move_up_and_the_oldest_goes()
    {
        // An empty number names the current log. It has to move to number 1, and the file at
        // number 10 has to be gone.
        var path = (string number) => FileUtils.GetSandBoxPathToFile($"network_logs{number}.txt");
        var files = FileUtils.Instance;
        files.WriteAllText(path(""), "now");
        files.WriteAllText(path("10"), "old");
        new NetworLogCleaner().CreateOrRenameLogsFile();
        Assert.Equal(("now", false, false), (files.ReadAllText(path("1")), files.FileExists(path("")), files.FileExists(path("10"))));
    }

    /// <summary>
    /// Being a list itself, it can be compared directly with the expected codes in the order of
    /// arrival; the 200 is set here for any success.
    /// </summary>
    sealed class Outcomes : List<long>, NetworkRequestAdapterReceiver
    {
        public void onSuccessRequest(AbstractNetworkRequestAdapter requestAdapter, string? answer) => Add(200);

        public void onFailureRequest(AbstractNetworkRequestAdapter requestAdapter, NetworkResponse error) => Add(error.responseCode);
    }
}
