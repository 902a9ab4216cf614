/*
 * Rebuilds the queue's index from the names and contents of the files in the folder. The
 * constructor calls Recover once it holds the lock file, and an exception from here closes the
 * queue again. The first-open event is settled first, then each batch file is indexed, deleted or
 * moved aside by its prefix. What passes ends up in files, usedBytes and nextId, on which all
 * later calls rely.
 */
namespace Quenbys.Analytics;

/// What happens when the queue opens: it puts right what a killed process left, and stops at what it can't explain.
/// Files that stop it stay as they are.
partial class DiskQueue
{
    const string PendingPrefix = "pending-", SendingPrefix = "sending-", WritingPrefix = "writing-";

    void Recover()
    {
        // The first-open files end in ".json", so the search below doesn't meet them.
        RecoverFirstOpen();
        var buffer = new byte[MaxBatchBytes];
        foreach (var path in Directory.GetFiles(directory, "*.ndjson"))
        {
            var name = Path.GetFileName(path);
            if (name.StartsWith(PendingPrefix, StringComparison.Ordinal))
            {
                var id = name[PendingPrefix.Length..];
                if (File.Exists(Sending(id))) throw Conflict();
                RecoverBatch(path, id, buffer);
            }
            else if (name.StartsWith(SendingPrefix, StringComparison.Ordinal))
            {
                if (File.Exists(InFolder(PendingPrefix + name[SendingPrefix.Length..]))) throw Conflict();
                File.Delete(path);                        // counts as delivered: nothing is sent twice
            }
            else if (name.StartsWith(WritingPrefix, StringComparison.Ordinal)) File.Delete(path);
            else MoveAside(path, name);
        }

        static InvalidDataException Conflict() =>
            new("Conflicting pending and sending batch records. Files were preserved.");
    }

    void RecoverFirstOpen()
    {
        var (pending, sending) = (File.Exists(Pending(FirstOpenId)), File.Exists(Sending(FirstOpenId)));
        // The event may exist under one of its three names only; a pending one beside the final
        // one is a conflict too.
        if (pending && sending || (pending || sending) && File.Exists(FirstOpenPath))
            throw new InvalidDataException("Conflicting cached first-open records. Files were preserved.");
        // Counts as delivered, so it isn't indexed, but the record is kept because the timestamp
        // is read from it.
        if (sending) File.Move(Sending(FirstOpenId), FirstOpenPath);
        if (pending) Index(FirstOpenId, new FileInfo(Pending(FirstOpenId)).Length);
    }

    void RecoverBatch(string path, string id, byte[] buffer)
    {
        // Keeps new ids above all found: after batches 7 and 12, ReserveId gives 13. A name
        // without the full 20 digits throws here, before the file is touched.
        nextId = Math.Max(nextId, ParseBatchId(id));
        int length;
        using (var file = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.Read))
        {
            if (file.Length > MaxBatchBytes) throw new IOException("Queued batch exceeds the supported size limit.");
            var content = buffer.AsSpan(0, (int)file.Length);
            file.ReadExactly(content);
            // Keeps whole lines only: "a\nb" has its last line feed at index 1, so 2 bytes stay.
            // Without any, LastIndexOf gives -1 and the length is 0, which deletes the file below.
            length = content.LastIndexOf((byte)'\n') + 1;
            if (length < content.Length) file.SetLength(length);     // the last line was torn off
            Utf8.GetCharCount(content[..length]);                    // fails when it isn't UTF-8
        }
        if (length == 0) File.Delete(path);
        else if (files.Count >= maxFiles)
            throw new IOException("Existing queue exceeds MaxDiskFiles. "
                + "Increase the limit to recover it; files were preserved.");
        else Index(id, length);
    }

    void MoveAside(string path, string name)
    {
        // The search doesn't look into subfolders, so these files aren't met again. The new GUID
        // keeps equal names apart.
        var folder = Directory.CreateDirectory(InFolder("legacy")).FullName;
        File.Move(path, Path.Combine(folder, $"{Guid.NewGuid():N}-{name}"));
    }
}
