namespace Orvane;

public static partial class C
{
    /// Mixes bytes with a repeating code; doing it again gives them back. It hides nothing from anyone who looks:
    /// keep no secret with it.
    public static class Encrypt
    {
        const int QUICK_ENCRYPT_LENGTH = 220;

        public static void GetSelfXorBytes(byte[] bytes, int startIndex, int length, byte[] code)
        {
            if (bytes == null) return;
            if (code == null) throw new Exception("Code is invalid.");
            if (code.Length == 0) throw new Exception("Code length is invalid.");
            if (startIndex < 0 || length < 0 || startIndex > bytes.Length - length)
                throw new Exception("Start index or length is invalid.");
            for (var i = startIndex; i < startIndex + length; i++) bytes[i] ^= code[i % code.Length];
        }

        public static void GetSelfXorBytes(byte[] bytes, byte[] code) =>
            GetSelfXorBytes(bytes, 0, bytes?.Length ?? 0, code);

        /// A copy of the whole array, with the range coded.
        public static byte[]? GetXorBytes(byte[] bytes, int startIndex, int length, byte[] code)
        {
            var copy = (byte[]?)bytes?.Clone();
            GetSelfXorBytes(copy!, startIndex, length, code);
            return copy;
        }

        public static byte[]? GetXorBytes(byte[] bytes, byte[] code) => GetXorBytes(bytes, 0, bytes?.Length ?? 0, code);

        /// The Quick forms code the beginning only.
        public static void GetQuickSelfXorBytes(byte[] bytes, byte[] code) =>
            GetSelfXorBytes(bytes, 0, QUICK_ENCRYPT_LENGTH, code);

        public static byte[]? GetQuickXorBytes(byte[] bytes, byte[] code) =>
            GetXorBytes(bytes, 0, QUICK_ENCRYPT_LENGTH, code);
    }
}
